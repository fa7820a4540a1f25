namespace Vornhollow.Game;

public enum CharacterRace { Human, Orc, Elf, Dwarf }
public enum EnemyId { }
public enum EnemyQuality { Common, Rare, Legendary, Epic, Mythic }
public enum CompanionPerkId { Attack, Heal, Cure, Shield, Stun, RestoreMana, ChainAttack }

public partial class EnemyConfig
{
    public EnemyQuality enemyQuality;
    public MapTheme theme;
    public bool isWaterCreature;
}

public partial class EnemyController { public EnemyConfig? GetEnemyConfig(EnemyId id) => null; }
public partial class EnemyCollectController { public int GetTotalVisionBonus() => 0; }
public partial class HorseController { public int GetCurrentSightBonus() => 0; }
public partial class CharacterController { public CharacterRace characterRace; }
