using Vornhollow.WorldMap;
using static Vornhollow.WorldMap.PlaceKind;

namespace Vornhollow.Game;

// Which kinds of place are worth a walk.
public static partial class ExplorationChoice
{
    /// <summary>The most interesting first. A kind that is not listed ranks with the last.</summary>
    // csharpier-ignore
    private static readonly PlaceKind[] EsriPoiInterestOrder =
    [
        monument, archaeological_site, landmark, museum, gallery, memorial, lighthouse, artwork, viewpoint, waterfall, cave_entrance,
        volcano, observatory, aquarium, zoo, theme_park, national_park, nature_reserve, wildlife_park, attraction, place_of_worship,
        windmill, peak, beach, garden, park, trailhead, water_park, stadium, cinema, camp_site, swimming_area, marina, golf_course,
        sports, club, fitness, dog_park, playground, fishing, spring, saddle, dam, information, townhall, library, university,
        courthouse, government, embassy, community_centre, restaurant, cafe, bar, brewery, bakery, ice_cream, fast_food, hotel, airport,
        ferry_terminal, station, bus_station, bus_stop, school, post_office, hospital, clinic, pharmacy, police, fire_station,
        ranger_station, shelter, drinking_water, toilets, fuel, rest_area, bicycle_rental_station, helipad, halt, post_box, atm,
        water_point, bench, tree, parking, bicycle_parking, motorcycle, aeroway_gate, gate, toll_booth, traffic_signals, recycling,
        waste_disposal, waste_basket, prison, communications_tower, mast, trade, butcher, tailor, tax_advisor, UNDEFINED,
    ];

    public static int EsriPoiInterestRank(PlaceKind kind) =>
        Array.IndexOf(EsriPoiInterestOrder, kind) is >= 0 and var rank ? rank : EsriPoiInterestOrder.Length - 1;
}
