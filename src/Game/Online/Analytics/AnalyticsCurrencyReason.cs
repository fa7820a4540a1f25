namespace Vornhollow.Game;

/// <summary>What a currency was spent on. It is written under exactly these names.</summary>
public enum AnalyticsCurrencyReason
{
    shop_watch_ads, shop_remove_ads, shop_survival_pack, shop_builder_pack, shop_power_pack,
    shop_coins0, shop_coins1, shop_coins2, shop_coins3,
    shop_gems0, shop_gems1, shop_gems2, shop_gems3, shop_gems4, shop_gems5,
    shop_offerwall_ironsource, shop_offerwall_revu, shop_offerwall_tapjoy,
    shop_health0, shop_health1, shop_health2, shop_health3,
    shop_mana0, shop_mana1, shop_mana2, shop_mana3,
    shop_storage0, shop_storage1, shop_storage2,
    companion_pack0, companion_pack1, companion_pack2,
    shop_referalls, shop_dye_pack, shop_enhance_pack,
    shop_movement0, shop_movement1, shop_movement2, shop_movement3,
    shop_social_follow, shop_promote_game,
    chest_unlock, portal_travel, trader, trader_guild, building_move, guild_create, guildsize_increase,
    character_modify, companion_levelup, extra_guild_portal, skill_reset, spawn_pit_rush, horse_purchase,
    bossfight_ticket, bossfight_ticket_start,
    tavern_reset_cooldowns, tavern_heal, tavern_game_of_boxes, tavern_hunt_reset, tavern_treasure_reset,
    extra_tower_slot, live_event_tier_completed, craft_remove_enhancement, extra_item_sell_slot,
    other,
    shop_weapon_enhance_pack, shop_armor_enhance_pack, companion_training, companion_promotion,
    shop_companion_points, shop_companion_essence, shop_tracking_small, shop_tracking_large, creature_tracking,
}
