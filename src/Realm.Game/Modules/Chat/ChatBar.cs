using Realm.Engine.Devices;

namespace Realm.Game.Modules.Chat;

/// <summary>The bar in which a message is written or spoken. <see cref="ChatTopPanelView{T}.BindInputBar"/> makes it work.</summary>
public sealed class ChatBar : CommonPart
{
    [Child("inp_msg")]           public UIInput msgInput;
    [Child("inp_msg/prompt")]    public UILabel prompt;
    [Child("inp_msg/btn_reply")] public Button btn_quickReply;
    [Child("btn_send")]          public Button btn_send;
    [Child("btn_biaoqing")]      public Button btn_biaoqing;
    [Child("btn_sound")]         public Button btn_sound;
    [Child("btn_keyboard")]      public Button btn_keyboard;
    [Child("btn_sound_press")]   public Button btn_record;

    /// <summary>A key that is held repeats, but sends once.</summary>
    public static bool ReturnWentDown => Platform.Input.WentDown(Key.Enter) || Platform.Input.WentDown(Key.PadEnter);

    /// <summary>What is written, trimmed. Where that is nothing, the input is emptied and there is none.</summary>
    public string? TakeText()
    {
        string text = msgInput.value.Replace(@"\n", "").Trim();
        if (text != "") return text;
        msgInput.value = "";
        return null;
    }

    public void AddFace(string name) => AddFace(msgInput, name);

    /// <summary>The code of a face is added whole or not at all.</summary>
    public static void AddFace(UIInput field, string name) =>
        Write(field, field.value.Length + 1 + name.Length <= field.characterLimit ? $"{field.value}/{name}" : field.value);

    public void Write(string text) => Write(msgInput, text);

    /// <summary>The player goes on typing behind it.</summary>
    static void Write(UIInput field, string text)
    {
        field.isSelected = false;
        field.value = text;
        field.isSelected = field.Owner.ActiveInTree;
    }

    public void ShowMode(ChatInputType mode)
    {
        if (mode is < ChatInputType.INPUT_TYPE_TEXT or > ChatInputType.INPUT_TYPE_LABA) return;
        bool speaks = mode == ChatInputType.INPUT_TYPE_SOUND;
        (msgInput.Owner.Active, btn_keyboard.Owner.Active, btn_record.Owner.Active) = (!speaks, speaks, speaks);
        btn_sound.Owner.Active = mode == ChatInputType.INPUT_TYPE_TEXT;
    }
}
