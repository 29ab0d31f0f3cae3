/*
 * Numbers difficulties from Easy at 0 to Nightmare5 at 7.
 */
namespace Quendal.Data;

public enum GameDifficulty { None = -1, Easy, Medium, Hard, Nightmare1, Nightmare2, Nightmare3, Nightmare4, Nightmare5 }
