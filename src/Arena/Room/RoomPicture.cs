using Vornhollow.Engine;

namespace Vornhollow.Arena;

/// <summary>Draws the simulated room, and dots on the planes that have been found.</summary>
sealed class RoomPicture : IDisposable
{
    private readonly Shader pieces = Shader.Load<RoomPicture>("pieces"),
        floor = Shader.Load<RoomPicture>("level", "boards"),
        dots = Shader.Load<RoomPicture>("level", "dots");
    private readonly Texture painting = new(RoomFloor.Width, RoomFloor.Height, filter: TextureFilter.Mipmapped);
    private readonly LevelSquare square = new();
    private readonly Mesh piecesMesh;

    public RoomPicture(RoomModel model)
    {
        piecesMesh = new Mesh(new VertexBuffer<SceneryVertex>(model.Pieces));
        painting.Write<byte>(model.Floor);
    }

    public void Draw(RenderTarget target, in Camera view, IReadOnlyList<ArPlane> marked)
    {
        pieces.Set("viewProjection", view.ViewProjection(target.Width / (float)target.Height));
        pieces.Set("time", 0);
        target.Draw(piecesMesh, pieces, DrawState.Solid);
        floor.Set("painting", painting);
        square.Draw(
            target,
            view,
            floor,
            RoomLayout.FloorPlane.Centre,
            RoomLayout.FloorPlane.Size,
            DrawState.Solid with
            {
                Cull = Cull.None,
            }
        );
        foreach (var plane in marked)
            square.LayOn(target, view, dots, plane.Centre, plane.Size);
    }

    public void Dispose()
    {
        foreach (var part in (IDisposable[])[pieces, floor, dots, painting, square, piecesMesh])
            part.Dispose();
    }
}
