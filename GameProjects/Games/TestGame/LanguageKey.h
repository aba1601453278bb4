#pragma once

// The texts that code asks for: Game::Text(LanguageKey::Online, "3.0.0"). They stand in content/TestGame/texts.
namespace TestGame::LanguageKey {

inline constexpr int AskingServer = 2, Online = 3, ServerUnreachable = 4;

} // namespace TestGame::LanguageKey
