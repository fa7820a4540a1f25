/*
 * Times the layout of one dialog text in several languages against English. Time switches the
 * language for the whole process, so Measure has to set English again at the end.
 */
namespace Vornhollow.Bench;

/// <summary>Laying out a paragraph of a dialog: from the text to placed words, wrapped.</summary>
sealed class TextBench : IMeasurement
{
    public void Measure(Window window, Report report)
    {
        double english = Time("en");
        foreach (string code in (string[])["ar", "th", "ja"])
            report.Row($"a paragraph in {Language.Find(code).Name}", Time(code), "in English", english);
        Texts.Use(Language.English);
    }

    private static double Time(string code)
    {
        Texts.Use(Language.Find(code));
        string text = Texts.Get("Hud/SettlementNewDialogDescription");
        var lettering = Theme.Text("story").Lettering();
        // Text and lettering are fetched beforehand, so only the layout is timed.
        return Report.Median(() => MultilingualText.LayOut(text, lettering, hasTags: true, 428).Dispose(), times: 6000);
    }
}
