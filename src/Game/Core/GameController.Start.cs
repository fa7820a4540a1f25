using System.Reflection;

namespace Vornhollow.Game;

public partial class GameController
{
    public bool IsLoading => false;

    protected override void OnStart()
    {
        foreach (var controller in Node.FindAll<Controller>())
            controller.GetType().GetMethod("LoadSaveGame", BindingFlags.Instance | BindingFlags.Public)?.Invoke(controller, [null]);
    }

    public void Save(bool async = true)
    {
    }

    public void FlushStore() => host.Store.Flush();
}
