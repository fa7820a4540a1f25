namespace Vornhollow.Game;

/// <summary>The entries of the event calendar. The numbers stand in saves.</summary>
public enum LiveEventId
{
    None = -1,
    StoreDiscount_Easter2022 = 0, EpicEnemies_June2022, RescueStrangers_August2022, Halloween_2022,
    BlackFriday_2022 = 4, Christmas_December2022, Easter_April2023, Shipwreck_July2023,
    Summer_2023 = 8, Caves_August2023, Summer_sale_2023, Halloween_2023,
    BlackFriday_2023 = 12, EpicEnemies_November2023, Christmas_December2023, Valentine_2024,
    Caves_Feb2024 = 16, SaintPatricksDay_March_2024, Easter_March_2024, Shipwreck_April2024,
    RescueStrangers_May2024 = 20, Spring_sale_2024, StartOfSummer_June2024, Halloween_2024,
    Thanksgiving_2024 = 24, Christmas_December2024, KillSpecificEnemies_January2025, Valentine_2025,
    SaintPatrick_2025 = 28, Easter_2025, Summer_August2025, RescueStrangers_Sep2025,
    Halloween_2025 = 32, Thanksgiving_2025, Christmas_December2025, Valentine_2026,
    KillSpecificEnemies_February2026 = 36, SaintPatrick_2026, Caves_Feb2026, Easter_2026,
    Spring_2026 = 40, KillSpecificEnemies_June2026, WaterKills_BeginJuly2026, Summer_MidJuly2026,
    ClearDungeons_EndJuly2026 = 44, UnderworldKills_BeginAugust2026, GuildCamps_MidAugust2026, Bosses_EndAugust2026,
    RaidSettlements_BeginSeptember2026 = 48, ClearEnemyPVP_MidSeptember2026, ClearCrypts_EndSeptember2026, Bosses_October2026,
    ClearDungeons_October2026 = 52, Halloween_2026, Diwali_2026, GuildCamps_November2026,
    Thanksgiving_2026 = 56, RaidSettlements_December2026, Christmas_December2026, NewYear_2027,
}
