namespace Vornhollow.Engine.Tests;

public class SimulatedPhoneTests
{
    [TestCase("48.41, 15.6", true)]
    [TestCase(" 48.41 15.6 ", true)]
    [TestCase("48,41; 15,6", true)]
    [TestCase("48,41, 15,6", true)]
    [TestCase("48.41° N, 15.6° E", true)]
    [TestCase("48,41° n 15,6° e", true)]
    [TestCase("15.6° E, 48.41° N", false)]
    [TestCase("48.41, W 15.6", false)]
    [TestCase("48.41", false)]
    [TestCase("NaN, 15.6", false)]
    [TestCase("48.41, 181", false)]
    public void PlacesAreReadAsPeopleWriteThem(string text, bool isPlace)
    {
        Assert.That(SimulatedPhone.TryParse(text, out var place), Is.EqualTo(isPlace));
        if (isPlace)
            Assert.That(place, Is.EqualTo((48.41, 15.6)));
    }

    [Test]
    public void SouthAndWestLieBelowZero()
    {
        Assert.That(SimulatedPhone.TryParse("48.41 S, 15.6 W", out var place));
        Assert.That(place, Is.EqualTo((-48.41, -15.6)));
    }

    [Test]
    public void PlaceAndStepsAreThereAgainAfterARestart()
    {
        string folder = Directory.CreateTempSubdirectory("phone").FullName;
        var midnight = new DateTime(2026, 3, 2, 0, 0, 0, DateTimeKind.Utc);
        using (var store = new KeyValueStore(folder))
        {
            var phone = new SimulatedPhone(store);
            phone.PlaceAt(0, 179.9999);
            phone.Carry(new(1.5f, 0), 20, midnight.AddMinutes(-5));
            phone.Carry(new(0, 1.5f), 5, midnight.AddMinutes(5));
            phone.Remember();

            var again = new SimulatedPhone(store);
            Assert.That(again.LastFix.Longitude, Is.EqualTo(-179.99983).Within(1e-5));
            Assert.That(
                (again.Steps.Between(midnight.AddDays(-1), midnight), again.Steps.Between(midnight, midnight.AddDays(1))),
                Is.EqualTo((40, 10))
            );
        }
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void APlaceBeyondTheDateLineIsKeptAsEverybodyWritesIt()
    {
        string folder = Directory.CreateTempSubdirectory("phone").FullName;
        using (var store = new KeyValueStore(folder))
        {
            var phone = new SimulatedPhone(store);
            phone.PlaceAt(-16.83, -180.25);
            phone.Remember();
            Assert.That(new SimulatedPhone(store).LastFix, Is.EqualTo((-16.83, 179.75)));
        }
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void ARoughLocationComesOnlyAfterItsDistanceAndAStoppedOneNever()
    {
        string folder = Directory.CreateTempSubdirectory("phone").FullName;
        using (var store = new KeyValueStore(folder))
        {
            var phone = new SimulatedPhone(store);
            phone.Start(accuracy: 25);
            Assert.That((phone.Status, phone.LastFixTime), Is.EqualTo((LocationStatus.Initializing, 0)));
            phone.PlaceAt(0, 0);
            Assert.That((HasFixAfter(24), HasFixAfter(2), HasFixAfter(24), phone.VerticalAccuracy), Is.EqualTo((false, true, false, 25)));
            phone.Stop();
            Assert.That((HasFixAfter(100), phone.Status), Is.EqualTo((false, LocationStatus.Stopped)));

            bool HasFixAfter(float metres)
            {
                var before = phone.LastFix;
                phone.Carry(new(metres, 0), 1, DateTime.UnixEpoch);
                return phone.LastFix != before;
            }
        }
        Directory.Delete(folder, recursive: true);
    }
}
