namespace Vornhollow.Game;

public class CharacterControllerSaveData
{
}
