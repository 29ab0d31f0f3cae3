/*
 * Holds the label, icon and feedback of one entry.
 */
using Quendal.Core;

namespace Quendal.UI;

// unfinished
internal sealed class InjuryView : BaseView
{
    internal required Label _value;
    internal required Image _icon;
    internal required Feedback _feedback;
}
