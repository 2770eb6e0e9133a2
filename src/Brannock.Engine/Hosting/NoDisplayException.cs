/*
 * Carries a fixed, readable message and keeps the cause as inner exception.
 */
namespace Brannock.Engine;

public sealed class NoDisplayException(Exception? cause = null) : Exception("""
    Brannock can't open its window: there is no display, or its graphics driver has no OpenGL.
    A newer driver for the graphics card often helps.
    """, cause);
