/*
 * Separates national teams from clubs; an unset value reads as Nation.
 */
namespace Vantrel.Kickvale;

public enum TeamType { Nation, Club }
