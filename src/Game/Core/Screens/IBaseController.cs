/*
 * Narrows IScreenPart to controllers, giving ControllerLocator its own part type.
 */
namespace Quendal.Core;

internal interface IBaseController : IScreenPart;
