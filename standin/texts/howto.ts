import type { Texts } from './serverTexts';

/** Help on a page: `howto.<page>`, one hint a line. */
export const howto: Texts = {
  'howto.t': ['Bu sayfa nasıl kullanılır?', 'So funktioniert diese Seite', 'How this page works'],
  'howto.puantaj': [
    'Saati kutuya yazın; kutudan çıkınca kaydedilir.\nİzin için İ, hastalık için R yazın.\nBir gün onaylanınca onu yalnız onaylayan değiştirebilir.',
    'Stunden ins Feld tippen; beim Verlassen wird gespeichert.\nU steht für Urlaub, K für krank.\nEinen freigegebenen Tag ändert nur, wer freigeben darf.',
    'Type the hours into the box; leaving it saves them.\nL stands for leave, S for sick.\nOnly approvers can change an approved day.',
  ],
  'howto.work_done': [
    'Adıma dokunun ve yüzdeyi seçin; hemen kaydedilir.\nBirden çok parça için önce parçaları işaretleyin.\nYanlış girdiyseniz “Geri al” son kaydı geri alır.',
    'Schritt antippen, Prozent wählen: Es ist sofort gespeichert.\nFür mehrere Teile auf einmal kreuzen Sie sie zuerst an.\n„Rückgängig“ nimmt die letzte Eingabe zurück.',
    'Tap a step and choose how far it is; it is saved at once.\nFor several parts at once, tick them first.\n“Undo” takes back the last entry.',
  ],
  'howto.aw_form': [
    'Parçaya dokunun: kim yaptı, ne zaman bitti, kontroller ne buldu.\n“Adımlar” görünümünde biten parçaları işaretleyip sonraki adıma geçirin.',
    'Teil antippen: Wer hat es gemacht, wann war es fertig, was ergaben die Prüfungen?\nUnter „Arbeitsschritte“ geben Sie fertige Stücke an den nächsten Schritt weiter.',
    'Tap a part: who made it, when was it done, what did the checks find?\nUnder “Steps” you pass finished pieces on to the next step.',
  ],
};
