namespace Realm.Game.Scene.Entry;

// The player on a new map, and what the client itself puts there.
public partial class MapControl
{
    /// <summary>A first payment is offered at the next change of maps.</summary>
    public bool showPay { get; set; }
    public bool showingPay { get; set; }

    public void CreateMe(Action? callback) { } // TODO
    public void InitMePos() { } // TODO
    public void InitMeDir() { } // TODO
    public void LoadMeCallBack(BaseDisplay display) { } // TODO
    public void InitMyCamera() { } // TODO
    public void CreateMapPoint(uint mapId) { } // TODO
    public void CreateRoleChallenger(PlayerVo? challenger, uint mapid, bool resetPos) { } // TODO
    public void CreateChallenger(PlayerVo? vsPlayerAttr) { } // TODO
    public void CreateMiningPlayer(PlayerVo? vsPlayerAttr) { } // TODO
    public void CreateGuildSecretAreaPlayerVo() { } // TODO
    public void createTeammateRobot() { } // TODO
    // Nothing stands here; scripts put something in their place.
    public void CreatePVPDuelEnemy() { }
    public void CreateAdventurer() { }
    public void SetMeFootEffect() { }
    public void ShowPay(string str) { } // TODO
}
