/*
 * Holds a scene's views; registration, lookup and teardown come from Locator.
 */
namespace Quendal.Core;

internal sealed class ViewLocator : Locator<BaseView>;
