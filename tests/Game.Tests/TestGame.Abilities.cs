namespace Vornhollow.Game.Tests;

public sealed partial class TestGame
{
    public int Mana
    {
        get => gameController.walletController.GetBalance(Currency.ManaId);
        set => gameController.walletController.GetCurrency(Currency.ManaId)!.balance = new SafeInt(value);
    }

    /// <summary>The hero takes a class and knows all its abilities for fights at this level, but none of the passive ones.</summary>
    public void Learn(ClassType classType, int level)
    {
        var abilities = gameController.abilityController;
        abilities.classType = classType;
        foreach (var ability in abilities.GetAbilitiesForCurrentClass().Where(ability => ability.isActiveAbility))
            ability.level = new SafeInt(level);
    }

    /// <summary>Uses an ability that needs no pick, and plays on to the next turn.</summary>
    public void UseAbility(AbilityType type)
    {
        Battle.OnAbilityButtonPressed(type);
        AwaitTurn();
    }

    public void Tap(Key key)
    {
        Loop.Handle(new KeyPressed(Scene.Clock.RealTime, key, default, IsRepeat: false));
        Loop.Handle(new KeyReleased(Scene.Clock.RealTime, key));
        Scene.Step(frames: 2);
    }
}
