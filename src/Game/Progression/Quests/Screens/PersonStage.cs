using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>A framed view of the person the player talks to, alive, before the land they stand in.</summary>
public class PersonStage : Diorama
{
    private const float DefaultDialogScale = 0.9f,
        ChildScale = 1.15f;

    public void Setup(MapNpcConfig npc, MapTheme theme)
    {
        camera = new Camera(new Vector3(0, 1.3f, -4.9f), new Vector3(0, .93f, 0), ViewAngle: .46f);
        actors.Clear();
        Add(Townsperson.Get(npc.id), default, aside: 12, npc.child ? ChildScale : npc.dialogScale / DefaultDialogScale);
        ShowLand(theme);
    }
}
