using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The player's hero as the map shows him: on foot with his weapons, or on his mount with empty hands.</summary>
public sealed class MapAvatarFigure(GameController gameController)
{
    /// <summary>Finer than the other figures of the map: this one stands in the middle of every picture.</summary>
    public const float Detail = .6f;

    private const float Size = 7.5f;

    private readonly FigureSwap figure = new();
    private Motion motion;

    /// <summary>None until the figure is modelled. On horseback it is the mount, and the hero is its rider.</summary>
    public Actor? Actor => figure.Actor;

    /// <summary>Dresses the figure anew, after any change of looks, gear or mount.</summary>
    public void Refresh()
    {
        var mount = gameController.horseController.GetCurrentHorseConfig()?.CreateActor(gameController.host.Figures, Detail);
        var gear = CharacterGear.Of(gameController.inventoryController);
        var hero = MapCharacter.Of(
            gameController,
            gameController.characterController.look,
            mount == null ? gear : gear.WithoutWeapons(),
            battleMode: false,
            Detail
        );
        hero.LookUp = MapCreature.LookUp;
        mount?.Rider = hero;

        var carrier = mount ?? hero;
        carrier.Size = Size;
        figure.Prepare(carrier);
    }

    public void SetAnimation(AvatarAnimationState state) =>
        motion = state switch
        {
            AvatarAnimationState.Walk => Motion.Walk,
            AvatarAnimationState.Run => Motion.Run,
            _ => Motion.Idle,
        };

    /// <param name="heading">Degrees clockwise from north.</param>
    public void Update(Vector3 position, float heading, float seconds)
    {
        figure.Update(seconds);
        if (Actor is not { } actor)
            return;

        actor.Place = position;
        actor.Turn = heading;
        actor.Keep(gameController.characterController.wasCharacterSetup ? motion : Motion.Idle);
    }
}
