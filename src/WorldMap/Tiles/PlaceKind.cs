namespace Vornhollow.WorldMap;

/// <summary>What a place is, in the words of the map data. Saved keys are made from the numbers: the order never changes.</summary>
public enum PlaceKind
{
    accountant, adit, administrative, advertising_agency, aerodrome, aeroway_gate, airport, alcohol, alpine_hut, ambulatory_care, amusement_ride,
    animal, aquarium, archaeological_site, architect, artwork, assisted_living, association, atm, attraction, aviary, bakery, bank, bar, battlefield,
    bbq, beach_resort, beach, beacon, bed_and_breakfast, bench, bicycle_parking, bicycle_rental, bicycle_rental_station, bicycle_repair_station,
    bicycle, bicycle_junction, block, boat_rental, boat_storage, bollard, books, brewery, bus_station, bus_stop, butcher, cafe, camp_site, car_repair,
    car_sharing, car, caravan_site, care_home, carousel, carpenter, cave_entrance, cemetery, chalet, childcare, childrens_centre, cinema, clinic,
    closed, clothes, club, college, communications_tower, community_centre, company, computer, confectionery, consulting, convenience, courthouse,
    cross, cycle_barrier, dairy_kitchen, dam, day_care, dentist, department_store, dive_centre, doctors, dog_park, doityourself, dressmaker,
    drinking_water, dry_cleaning, dune, educational_institution, egress, electrician, electronics, embassy, emergency_phone, employment_agency,
    enclosure, estate_agent, fashion, fast_food, farm, ferry_terminal, financial, fire_station, firepit, fishing, fishing_area, fitness_station,
    fitness, florist, food_bank, ford, forest, fort, foundation, fuel, gallery, garden, gardener, gas_canister, gate, generator, geyser, gift,
    golf_course, government, greengrocer, group_home, guest_house, hairdresser, halt, hanami, handicraft, hardware, hazard, healthcare, helipad,
    historical, hospital, hostel, hot_spring, hotel, hunting, hvac, ice_cream, information, insurance, it, jewelry, kindergarten, landmark, laundry,
    lawyer, level_crossing, library, life_ring, lifeguard_tower, lift_gate, lighthouse, mall, marina, mast, maze, memorial, metal_construction,
    midwife, military, mineshaft, mini_roundabout, mobile_phone, monument, motel, motorcycle, motorway_junction, museum, music, national_park,
    nature_reserve, newspaper, ngo, notary, nursing_home, observatory, offshore_platform, optician, outdoor, outreach, painter, park, parking, peak,
    pet, petroleum_well, petting_zoo, pharmacy, phone, photographer, photographic_laboratory, physician, picnic_site, picnic_table, pitch,
    place_of_worship, plant, playground, plumber, police, political_party, post_box, post_office, pottery, power_pole, power_tower, power_wind,
    prison, protected_area, pub, put_in_egress, put_in, pylon, quarry, ranger_station, rapid, recreation_ground, recreation_track, recycling,
    refugee_camp, religion, research, residential_home, resort, rest_area, restaurant, rock, roller_coaster, saddle, sawmill, school, scuba_diving,
    service_area, shelter, shoemaker, shower, sinkhole, ski_rental, ski_school, ski, slipway, snow_cannon, social_facility, soup_kitchen,
    sports_centre, sports, spring, stadium, station, stone, stonemason, substation, subway_entrance, summer_camp, summer_toboggan, supermarket,
    swimming_area, tailor, tax_advisor, telecommunication, telephone, telescope, theatre, theme_park, therapist, toilets, toll_booth, townhall, toys,
    trade, traffic_signals, trail_riding_station, trailhead, tram_stop, travel_agent, tree, university, veterinary, viewpoint, volcano,
    walking_junction, waste_basket, waste_disposal, wastewater_plant, water_park, water_point, water_slide, water_tower, water_well, water_works,
    waterfall, watering_place, wilderness_hut, wildlife_park, windmill, wine, winery, winter_sports, wood, works, workshop, zoo, yes, UNDEFINED, road,
}
