namespace Vornhollow.Game;

public enum AvatarAnimationState { Idle, Walk, Run }
