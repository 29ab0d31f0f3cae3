/*
 * Points at a given index of the list and completes 0.1 seconds after the item window opens.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class OpenItemDetail : BaseOpenDetailStep
{
    internal int _itemIndex;

    protected override int Position => _itemIndex;

    protected override void DetailOpened() => this.DelayedAction(0.1f, Complete);
}
