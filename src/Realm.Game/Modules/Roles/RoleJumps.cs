/*
 * Ties functions of the game to the windows they lead to. The Jump attribute on each method names
 * the function, and the method opens the window or passes the call on to the view or control in
 * charge.
 */
namespace Realm.Game.Modules.Roles;

/// <summary>The ways into the role window and the player's name.</summary>
public sealed class RoleJumps : Jumps
{
    [Jump(Function.Role)]
    void Role() => RoleView.Instance.OpenView();

    [Jump(Function.BuyVigour)]
    void BuyVigour() => MainTopLeftView.Instance.AddVigourBtnClick(null);

    [Jump(Function.Bloodline)]
    void Bloodline()
    {
        // While the gate is closed for this function, the jump opens nothing.
        if (Gate(Id)) RoleView.Instance.OpenProView(RoleView.Bloodline, 1);
    }

    [Jump(Function.PowerTitle)]
    void PowerTitle() => RoleView.Instance.OpenRoleTitleView();

    [Jump(Function.Medicine)]
    void Medicine() => RoleView.Instance.OpenMedicineView();

    [Jump(Function.WorldLevel)]
    void WorldLevel() => RoleView.Instance.OpenRoleWorldLevelView();

    [Jump(Function.Portrait)]
    void Portrait() => RoleHeadSelectView.Instance.OpenView();

    [Jump(Function.ChangeName)]
    void ChangeName() => ChangeNameControl.Instance.OpenChangeMeNameView();
}
