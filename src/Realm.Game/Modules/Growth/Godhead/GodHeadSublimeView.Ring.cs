namespace Realm.Game.Modules.Growth.Godhead;

// The ring of skills: a tap or a drag turns it until another one stands in front.
public sealed partial class GodHeadSublimeView
{
    const int Front = 1, Right = 2, Back = 3, Left = 4, Slots = 4;
    /// <summary>So far must a finger go for one unit of turning.</summary>
    const float DragLength = -1000;

    [Child("skillGrid")] SceneObject skillList;
    [Child("drag")]      Button onDrag;

    readonly List<SkillItem> ring = [];
    SkillItem? curSkillItem;

    void InitRing()
    {
        ring.Clear();
        curSkillItem = null;
        foreach (var row in skillList.Children)
        {
            var item = row.GetOrAdd<SkillItem>();
            item.Init(ring.Count + 1);
            item.btn.onClick = _ => OnClickItem(row);
            ring.Add(item);
        }
        onDrag.onDrag = (_, way) =>
        {
            if (curSkillItem is { IsMoveOver: true }) skillDragOnMove(way.X / DragLength);
        };
        onDrag.onPress = (_, pressed) =>
        {
            if (!pressed && curSkillItem is { IsMoveOver: true }) skillDragOverOnMove();
        };
    }

    void ShowRing()
    {
        for (int i = 0; i < ring.Count; i++)
        {
            ring[i].Owner.Active = i < BloodSkillList.Count;
            if (i < BloodSkillList.Count) ring[i].UpdateData(BloodSkillList[i]);
        }
    }

    void OnClickItem(SceneObject? go)
    {
        if (go?.Get<SkillItem>() is { IsMoveOver: true } item) skillClickOnMove(item.pos);
        else UpdateInfo();
    }

    /// <summary>Brings the skill of a slot to the front, the shorter way around.</summary>
    void skillClickOnMove(int pos)
    {
        if (ring.Find(item => item.pos == pos) is { } chosen) SetCurSkillItem(chosen);
        foreach (var item in ring)
            switch (pos)
            {
                case Front: item.setBg(); break;
                case Right: item.MoveItems(1, 1); break;
                case Back: item.MoveItems(1, 2); break;
                case Left: item.MoveItems(-1, 1); break;
            }
    }

    void skillDragOnMove(float ver)
    {
        foreach (var item in ring) item.dragMoveItem(ver);
    }

    void skillDragOverOnMove()
    {
        if (curSkillItem!.dragMove > 0) skillClickOnMove(Right);
        else if (curSkillItem.dragMove < 0) skillClickOnMove(Left);
    }

    void SetCurSkillItem(SkillItem item)
    {
        curSkillItem = item;
        godHeadType = ring.IndexOf(item) + 1;
        UpdateInfo();
    }

    /// <summary>A skill on the ring.</summary>
    public sealed class SkillItem : Component
    {
        const string Glow = "560011";
        const float a = 262, b = 150, StepLength = 0.1f, Arrives = 5, howMuchCanMove = 0.5f;

        [Child("name")]       UILabel lab_name;
        [Child("item")]       UISprite bg;
        [Child("item/icon")]  UISprite icon;
        [Child("item/tips")]  SceneObject tips;
        [Child("item/glow")]  EffectSlot go_effect;
        [Child("item/flash")] EffectSlot flash;
        [Child("item/hhhd")]  RedDot hd;
        [Child("")]           public Button btn;

        [OwnState] Vector3 tarPos;
        [OwnState] float radian, angleSpeed;
        [OwnState] int turnType;
        /// <summary>It turns by itself.</summary>
        [OwnState] bool canMove;

        /// <summary>The slot where it stands, or will.</summary>
        [field: OwnState] public int pos { get; private set; }
        /// <summary>How far a finger has turned it since it last came to rest.</summary>
        [field: OwnState] public float dragMove { get; private set; }
        [field: OwnState] public BloodSkillVo? vo { get; private set; }
        public bool IsMoveOver => !canMove;

        static float AngleOf(int slot) => slot switch { Front => MathF.PI, Right => MathF.PI / 2, Back => 0, _ => -MathF.PI / 2 };
        static Vector3 PlaceAt(float angle) => new(a * MathF.Sin(angle), b * MathF.Cos(angle), 0);

        public void Init(int pos)
        {
            Binder.Bind(this, Owner);
            StandAt(pos);
        }

        void StandAt(int slot)
        {
            (pos, canMove, dragMove, radian) = (slot, false, 0, AngleOf(slot));
            tarPos = Owner.LocalPosition = PlaceAt(radian);
            setBg();
        }

        public void UpdateData(BloodSkillVo vo)
        {
            this.vo = vo;
            // It goes on from where it was going.
            if (canMove) StandAt(pos);
            bool isSublimed = vo.quality != 0;
            if (vo.skill is { } skill) icon.SetSkillIcon(skill.icon);
            icon.grey = !isSublimed;
            tips.Active = isSublimed;
            lab_name.text = GodHeadMode.FullName(vo.godHood);
            go_effect.Show(Glow, isSublimed);
            UpdateDot();
        }

        public void UpdateDot()
        {
            if (vo != null) hd.Show(Mode.cheackSublimeItem(vo, Mode.getAuctionGodHeadQualityByType((int)vo.type)));
        }

        public void Flash(string effect, float seconds) => flash.Play(effect, seconds);

        /// <summary>The one in front is larger, and the name of the one behind would lie over the middle.</summary>
        public void setBg()
        {
            bg.spriteName = pos == Front ? "sg_qp" : "sg_qp1";
            bg.Owner.LocalScale = new(pos == Front ? 1.2f : 1);
            lab_name.Owner.Active = pos != Back;
        }

        /// <param name="turnType">1 or -1: the way around.</param>
        /// <param name="times">So many slots.</param>
        public void MoveItems(int turnType, int times)
        {
            this.turnType = turnType;
            pos -= turnType * times;
            if (pos < 1) pos += Slots;
            else if (pos > Slots) pos -= Slots;
            tarPos = PlaceAt(AngleOf(pos));
            canMove = true;
            setBg();
        }

        /// <summary>The further it was turned, the harder it goes.</summary>
        public void dragMoveItem(float ver)
        {
            float step = Math.Clamp(ver / (Math.Abs(dragMove) + 1) * 5, -howMuchCanMove, howMuchCanMove);
            angleSpeed = howMuchCanMove;
            dragMove += step;
            Move(step, 1);
        }

        protected override void Step()
        {
            if (!canMove) return;
            float way = Vector3.Distance(Owner.LocalPosition, tarPos);
            if (way <= Arrives)
            {
                StandAt(pos);
                return;
            }
            UpdateSpeed(way);
            Move(StepLength, turnType);
        }

        void Move(float speed, int dire)
        {
            radian += dire * angleSpeed * speed;
            Owner.LocalPosition = PlaceAt(radian);
        }

        /// <summary>It slows down on its way; at the sides, where the ring runs steeply, a little later.</summary>
        void UpdateSpeed(float Distance)
        {
            bool isLong = pos is Right or Left;
            angleSpeed = Distance switch
            {
                <= 15 => 0.2f,
                <= 20 => isLong ? 0.5f : 0.3f,
                <= 50 => isLong ? 1 : 0.6f,
                <= 80 => isLong ? 1.5f : 1,
                <= 120 => isLong ? 2.5f : 2,
                <= 200 => isLong ? 3.5f : 3,
                _ => 4,
            };
        }
    }
}
