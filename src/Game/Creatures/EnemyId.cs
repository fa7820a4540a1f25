namespace Vornhollow.Game;

/// <summary>The species. Saves and messages carry these numbers, so a name never moves; new ones follow at the end.</summary>
public enum EnemyId
{
    None = -1,
    ForestWolf, CarnivorousPlant, ForestGolem, MonsterBee, TreasureGoblin, EvilMushroom, FantasyDragon, DesertBat, SnowBunny, NymphFairy, TreantGuard,
    BearWarrior, BunnyRat, CrystalGuardian, ElementalSorceress, FrostGoblin, MageGolin, TorchGoblin, VenomGoblin, SnowMonster, ThreeTailedWolf,
    AngryTreant, DesertWolf, KingCobra, Ghost, Lich, OneEyedBat, OneEyedWizard, OrcSlinger, Scarecrow, VenomSpider, VenomSpiderling,
    TreasureChestMonster, WereratSoldier, MageWraith, SpearmanWraith, SwordsmanWraith, CuteDevil, ExplosiveBug, FireDemon, FireDragon, HellCreeper,
    RockHurler, Succubus, TentacleMonster, CuteAngel, ForestOgre, Fungusa, GiantCaterpillar, PeaShooter, Venusa, TurtleWarrior, PinkFrog,
    AngryCrocodile, TurtleDragon, FrogSpartan, Nagi, MurlocFrog, SpikedLizard, OneEyedEel, SalamanderWarrior, Bulrog, CerberosG, Cyclops, Darksoul,
    FallenPriest, GrimReaper, Ipris, IronKnight, LeafFairy, MummyMan, NolArcher, NolWarrior, OrcSoldier, RabbitArcher, RabbitWarrior, RobotK9,
    Sparkmon, Starmon, TrollShaman, AssassinCat, BatA, ChiefPriest, FallenAngel, FightingBear, Kelpie, Minotaurus, OakGunner, OakCommander,
    SpikedGolem, SkeletonWarrior, SkeletonArcher, SkeletonMage, OctoSkeleton, Griffin, BrutEnt, Snake, ScorpionKing, CatBat, FlowerMonster, LavaRock,
    Peullamon, KingBat, Boar, Eagle, Goat, HermitCrab, SmallDinosaur, Snail, Tiger, Toad, Wasp, DesertSerpent, ForestDrake, ForestImp, Giant,
    Lizardmen, MechaGolem, Satyr, Werewolf, DeepSeaLizard, DemonWarrior, ForestDemon, Hellguard, Mushroom, Slime, SlimeMan, Vampire, Zombie,
    ZombieHound, Abomination, AirWarlord, BearUndead, BoarUndead, BoneGolem, DemonSummoner, DragonBrute, GraveDigger, HumanoidScarab, MechaBot,
    RatUndead, SkeletonReaper, SwampHound, TombShade, EagleUndead, BogWalker, Gecko, SwampSerpent, SwampViper, Crab, Fox, Hydra, Yeti,
    TotalEnemyCount,
}
