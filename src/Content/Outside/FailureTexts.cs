/*
 * Holds the failure screen's words for each supported language and picks one set for the player.
 * OfPlayer takes the saved language setting if there is one and otherwise the host's language,
 * turns it into a code with Localization.CodeOf and looks that up in the table. The choice is made
 * anew on each read, so a changed setting counts from the next one. FailureScreen then takes the
 * words that fit the cause: a second instance gets RunningTitle and Running, a user file gets
 * Title and UserFile, and any other cause gets Title and Game.
 */
using Quendal.Core;

namespace Quendal.Content;

/// <summary>The words of the failure screen. They stand here and not with the other texts, whose file may be the reason for that screen.</summary>
/// <param name="Game">The advice for <see cref="FailureCause.Game"/>; <paramref name="UserFile"/> likewise.</param>
/// <param name="Log">Stands before the path of the log file.</param>
/// <param name="Driver">For a machine on which not even that screen can be drawn.</param>
internal sealed record FailureTexts(string Title, string Game, string UserFile, string RunningTitle, string Running, string Log, string Close, string Driver)
{
    /// <summary>
    /// The key must be exactly what Localization.CodeOf returns, in the same case; a code without
    /// an entry makes OfPlayer throw, so a new language needs its entry here. The eight texts go by
    /// position and are all strings, so the compiler does not notice two that are swapped: title,
    /// game, user file, running title, running, log, close, driver. The log text gets a space and
    /// the path put after it, as in "Details are in" followed by the file, so it must read well
    /// with the path at its end. A key written twice raises no error; the later entry wins.
    /// </summary>
    private static readonly Dictionary<string, FailureTexts> ByLanguage = new()
    {
        ["en"] = new(
            "The lamps stay dark",
            "Quendal cannot go on. Installing it again usually helps; your progress is kept.",
            "Your save cannot be opened. Another program may be using it, or the permission is missing. Nothing was changed; try again later.",
            "The lamps are already lit",
            "Quendal is already running in another window. This one closes by itself.",
            "Details are in",
            "Close",
            "Quendal needs a graphics driver with OpenGL 3.3. Install the driver for your graphics card; in a virtual machine, turn on 3D acceleration."),
        ["cs"] = new(
            "Lampy zůstávají temné",
            "Quendal nemůže pokračovat. Obvykle pomůže nová instalace; tvůj postup zůstane zachován.",
            "Uloženou hru nelze otevřít. Možná ji používá jiný program nebo chybí oprávnění. Nic se nezměnilo, zkus to později.",
            "Lampy už svítí",
            "Quendal už běží v jiném okně. Toto se zavře samo.",
            "Podrobnosti najdeš v",
            "Zavřít",
            "Quendal potřebuje ovladač grafiky s OpenGL 3.3. Nainstaluj ovladač své grafické karty; ve virtuálním počítači zapni 3D akceleraci."),
        ["it"] = new(
            "Le lampade restano spente",
            "Quendal non può proseguire. Di solito basta reinstallarlo; i tuoi progressi restano.",
            "Impossibile aprire il salvataggio. Forse lo usa un altro programma o mancano i permessi. Nulla è cambiato; riprova più tardi.",
            "Le lampade sono già accese",
            "Quendal è già in esecuzione in un'altra finestra. Questa si chiude da sola.",
            "I dettagli sono in",
            "Chiudi",
            "Quendal ha bisogno di un driver grafico con OpenGL 3.3. Installa quello della tua scheda; in una macchina virtuale attiva l'accelerazione 3D."),
        ["fr"] = new(
            "Les lampes restent éteintes",
            "Quendal ne peut pas continuer. Le réinstaller suffit en général ; ta progression est conservée.",
            "Ta sauvegarde ne s'ouvre pas. Un autre programme l'utilise peut-être, ou les droits manquent. Rien n'a changé ; réessaie plus tard.",
            "Les lampes sont déjà allumées",
            "Quendal tourne déjà dans une autre fenêtre. Celle-ci se ferme toute seule.",
            "Les détails sont dans",
            "Fermer",
            "Quendal a besoin d'un pilote graphique avec OpenGL 3.3. Installe celui de ta carte ; dans une machine virtuelle, active l'accélération 3D."),
        ["de"] = new(
            "Die Lampen bleiben dunkel",
            "Quendal kann nicht weiterlaufen. Meist hilft eine Neuinstallation; dein Fortschritt bleibt erhalten.",
            "Dein Spielstand lässt sich nicht öffnen. Vielleicht nutzt ihn ein anderes Programm, oder die Rechte fehlen. Nichts wurde verändert.",
            "Die Lampen brennen schon",
            "Quendal läuft schon in einem anderen Fenster. Dieses schließt sich von selbst.",
            "Einzelheiten stehen in",
            "Schließen",
            "Quendal braucht einen Grafiktreiber mit OpenGL 3.3. Installiere den deiner Grafikkarte; in einer virtuellen Maschine hilft 3D-Beschleunigung."),
        ["es"] = new(
            "Las lámparas siguen apagadas",
            "Quendal no puede continuar. Suele bastar con reinstalarlo; tu progreso se conserva.",
            "No se puede abrir tu partida. Quizá la use otro programa o falten permisos. No se ha cambiado nada; inténtalo más tarde.",
            "Las lámparas ya están encendidas",
            "Quendal ya está abierto en otra ventana. Esta se cierra sola.",
            "Los detalles están en",
            "Cerrar",
            "Quendal necesita un controlador gráfico con OpenGL 3.3. Instala el de tu tarjeta; en una máquina virtual, activa la aceleración 3D."),
        ["pl"] = new(
            "Lampy pozostają ciemne",
            "Quendal nie może działać dalej. Zwykle pomaga ponowna instalacja; twój postęp zostanie zachowany.",
            "Nie można otworzyć zapisu. Może używa go inny program albo brakuje uprawnień. Niczego nie zmieniono; spróbuj później.",
            "Lampy już się palą",
            "Quendal działa już w innym oknie. To zamknie się samo.",
            "Szczegóły są w",
            "Zamknij",
            "Quendal potrzebuje sterownika grafiki z OpenGL 3.3. Zainstaluj sterownik swojej karty; w maszynie wirtualnej włącz akcelerację 3D."),
        ["ru"] = new(
            "Лампы не зажглись",
            "Quendal не может продолжить работу. Обычно помогает переустановка; твои успехи сохранятся.",
            "Сохранение не открывается. Возможно, оно занято другой программой или не хватает прав. Ничего не изменено, попробуй позже.",
            "Лампы уже горят",
            "Quendal уже запущен в другом окне. Это окно закроется само.",
            "Подробности в файле",
            "Закрыть",
            "Quendal нужен графический драйвер с OpenGL 3.3. Установи драйвер своей видеокарты; в виртуальной машине включи 3D-ускорение."),
    };

    /// <summary>In the language of the player's settings, which need not have been loaded yet.</summary>
    public static FailureTexts OfPlayer =>
        ByLanguage[Localization.CodeOf(Preferences.Has(nameof(AppSettings.Language)) ? Preferences.Int(nameof(AppSettings.Language)) : Host.Language)];
}
