namespace Realm.Game.Ui;

/// <summary>Lets the first tap of a double tap through: nobody pays twice by mistake.</summary>
public sealed class OneTap
{
    const double DoubleTap = 0.6;

    double last = double.NegativeInfinity;

    /// <summary>Asked once for each tap.</summary>
    public bool Passes()
    {
        if (Platform.Clocks.Real - last < DoubleTap) return false;
        last = Platform.Clocks.Real;
        return true;
    }
}
