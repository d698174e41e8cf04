/*
 * Keeps the companions at a player's side in line with the player's record. PlayerVo.PetList says
 * who is wanted and PetList holds the displays; ResetPet compares the two, renews those that stay,
 * drops the others and adds the missing. A new pet passes through PlacePet and then AddPet, in
 * that order, as the display is made from a record that already has its position. The deed sprite
 * and the guarder are single companions, rebuilt from the id in the record whenever it changes.
 */
namespace Realm.Game.Scene.Display;

// Pets and others who walk at a player's side.
public partial class RoleDisplay
{
    const int StairsSearch = 20;

    public readonly List<PetDisplay> PetList = [];
    public GuarderDisplay? guarderDisplay;
    public DeedSpriteDisplay? deedSpirteDisplay;

    IEnumerable<IDisplay> IRoleDisplay.PetList => PetList;
    public PetDisplay? petDisplay => PetList.Count > 0 ? PetList[0] : null;
    public PetDisplay? StroyPetDisplay => petDisplay;
    /// <summary>The first pet, whichever id is asked for.</summary>
    public PetDisplay? GetPetDisplay(ulong id) => petDisplay;

    /// <summary>
    /// For the local player the whole row counts, for others the first pet alone.
    /// </summary>
    public bool IsMyFollowPet(ulong id) =>
        this is MeDisplay ? PetList.Exists(pet => pet.ID == id) : petDisplay is { } first && first.ID == id;

    public bool ContainsPet(BaseDisplay? actor) => actor is PetDisplay pet && PetList.Contains(pet);

    /// <summary>Brings the pets in line with the record: those that stay keep their displays.</summary>
    public void ResetPet(bool needInitSkill)
    {
        if (PlayerVo is not { } player) return;
        // The skill list survives a plain refresh. It is emptied when skills are to be set anew,
        // when no pet stands here yet, or when one of them is no longer wanted.
        if (needInitSkill || PetList.Count == 0 || PetList.Exists(pet => Wanted(player, pet) == null)) player.petSkillList.Clear();
        PetLogic.RemoveInvalidPet(PetList);
        if (player.PetList.Count == 0)
        {
            DisposePet();
            InitPassiveSkill();
        }
        else
        {
            // Runs backwards because DropPet removes the entry at i.
            for (int i = PetList.Count - 1; i >= 0; i--)
                if (Wanted(player, PetList[i]) is { } record) Renew(PetList[i], record, needInitSkill);
                else DropPet(i);
            int added = 0;
            // Walks over a copy, so a change to the record's list while a pet is being added
            // cannot break the loop.
            foreach (var record in player.PetList.ToArray())
            {
                if (record != null && PetList.Exists(pet => pet.ID == record.Id)) continue;
                // Counts empty places too, so gaps stay open in the row: with A, nothing and C all
                // new, A is placed as 1 and C as 3.
                added++;
                if (record?.pPet == null) continue;
                record.CurHp = record.pPet.hp;
                PlacePet(record, added);
                AddPet(record);
            }
        }
        if (this is MeDisplay) MeVo.instance.DataUpdate(MeVo.DataMyPetSummon);
    }

    /// <summary>
    /// Null means that the record no longer wants this pet.
    /// </summary>
    static PetVo? Wanted(PlayerVo player, PetDisplay pet) => player.PetList.Find(record => record != null && record.Id == pet.ID);

    static void Renew(PetDisplay pet, PetVo record, bool needInitSkill)
    {
        // Also the same record does not know how far its pet has walked.
        if (pet.petVo is { } old) PetLogic.CopyCreatePropPet(old, record);
        PetLogic.InitPetAttr(record);
        // Comes after the copy above, which needs the old record while the pet still has it.
        pet.Reset(record);
        pet.UpdateNickname();
        if (!needInitSkill) return;
        pet.UpdatePassiveSkill();
        pet.UpdateNormalSkill();
    }

    void AddPet(PetVo record)
    {
        // Master and record are linked before the display is made, because the pet's screen state
        // and bar colour are worked out from MasterVo.
        record.MasterDisplay = this;
        record.MasterVo = PlayerVo;
        PetLogic.InitPetAttr(record);
        var display = DisplayCreater.CreatePet(record, addScene: true, new PetDisplay { MasterDisplay = this });
        record.SetSkill();
        PetList.Add(display);
    }

    /// <summary>Back at the player's side, also in the record that says who is wanted there.</summary>
    public void RevivePet(PetVo petVo)
    {
        if (PetList.Exists(pet => pet.ID == petVo.Id)) return;
        // Without this entry the next ResetPet would find no record for the pet and drop it again.
        if (PlayerVo is { } player && !player.PetList.Exists(pet => pet?.Id == petVo.Id)) player.PetList.Add(petVo);
        PlacePet(petVo, PetList.Count + 1);
        AddPet(petVo);
    }

    void DropPet(int index)
    {
        var pet = PetList[index];
        // Taken out of the list before Dispose, so whatever that sets off no longer finds the pet
        // here.
        PetList.RemoveAt(index);
        pet.Dispose();
    }

    public void DisposePet()
    {
        for (int i = PetList.Count - 1; i >= 0; i--) DropPet(i);
    }

    /// <summary>The n-th new pet beside the player, where it can stand.</summary>
    void PlacePet(PetVo pet, int n)
    {
        var map = MapParser.Instance;
        float x = Position.X, y = Position.Y;
        bool flies = pet.SysPet is { fly: 1 };
        // Tests the tile at the given x in the player's own row.
        bool CanStand(float at) => map.isCanMoveByTile(TileConstant.ToTile(at), TileConstant.ToTile(y));

        if (map.MapVo is { with_trump: true })
        {
            // The local player's pets line up to the left, those of others to the right. At x = 10
            // the second pet gets 8 or 12; if that tile is blocked it stands on the player's own
            // spot.
            float row = x + (this is MeDisplay ? -n : n);
            (pet.X, pet.Y) = (CanStand(row) ? row : x, y);
        }
        else if (map.IsStairs(x, y) && !flies)
        {
            // Looks for the nearest row without stairs, up and down in steps of 0.5, as far as 9.5
            // away. The first one found puts the pet one unit to the left of the player; if there
            // is none, the record keeps the position it had.
            for (int i = 0; i < StairsSearch; i++)
                foreach (float row in (ReadOnlySpan<float>)[y + 0.5f * i, y - 0.5f * i])
                {
                    if (map.IsStairs(x, row)) continue;
                    (pet.X, pet.Y) = (x - 1, row);
                    return;
                }
        }
        else if (CanStand(x) || flies) (pet.X, pet.Y) = (CanStand(x - 1.5f) ? x - 1.5f : CanStand(x + 1.5f) ? x + 1.5f : x, y);
        else
        {
            (pet.X, pet.Y) = (x, y);
            // The player's own tile is blocked and the pet walks, so the nearest walkable tile is
            // asked for. If none is found the pet stays at the player's position, set above.
            int tx = TileConstant.ToTile(x), ty = TileConstant.ToTile(y);
            AutoRoad.FindClickPointNearWalkTile(ref tx, ref ty, out bool found, 0);
            if (found) (pet.X, pet.Y) = (TileConstant.ToPiexls(tx), TileConstant.ToPiexls(ty));
        }
    }

    // Companions that float

    public void CreateDeedSpriteDisplay()
    {
        // The old sprite goes first even when the new id is 0, so an id of 0 simply takes it away.
        DisposeDeedSpriteDisplay();
        if (PlayerVo is not { deed: not 0 and var deed }) return;
        deedSpirteDisplay = DisplayCreater.CreateDeedSpriteDisplay(deed, isSence, null);
        deedSpirteDisplay?.Master = this;
    }

    public void CreateGuarderDisplay()
    {
        DisposeGuarderDisplay();
        if (PlayerVo is not { guarder: not 0 and var guarder }) return;
        guarderDisplay = DisplayCreater.CreateGuarder(guarder, isSence, null, this is MeDisplay);
        guarderDisplay.Master = this;
    }

    public void ChangeDeedId(ulong deedId)
    {
        // Written before the sprite is made, because CreateDeedSpriteDisplay reads the id from the
        // record. Without a record there is no new sprite.
        PlayerVo?.deed = deedId;
        petDisplay?.SetMasterDeed(deedId != 0);
        CreateDeedSpriteDisplay();
    }

    public void ChangeGuarderId(uint id)
    {
        // The record comes first here too; an id of 0 leaves the player without a guarder.
        PlayerVo?.guarder = id;
        CreateGuarderDisplay();
    }

    public void DisposeDeedSpriteDisplay()
    {
        deedSpirteDisplay?.Dispose();
        // Clearing the field makes a second call harmless, and the create method depends on that.
        deedSpirteDisplay = null;
    }

    public void DisposeGuarderDisplay()
    {
        guarderDisplay?.Dispose();
        guarderDisplay = null;
    }
}
