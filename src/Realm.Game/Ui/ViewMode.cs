namespace Realm.Game.Ui;

/// <summary>Tells who wants to know that windows open and close, and some things of the fight.</summary>
public class ViewMode : BaseMode<ViewMode>
{
    public const int CLOSEVIEW = 0;                 // with the window
    public const int OPENVIEW = 1;                  // with the window
    public const int SET_TARGET = 2;                // with the id of who is to be attacked
    public const int BEATTACK_REMOVE = 3;           // with the id of who has stopped attacking
    public const int PLAYER_DEATH = 4;              // with the id
    public const int PLAYER_RELIVE = 5;             // with the id
    public const int PLAYER_TARGET_REMOVE = 6;      // the player's attacker has left
    public const int PLAYER_ADD = 7;
    public const int PLAYER_REMOVE = 8;             // with the id
}
