import type { Texts } from './serverTexts';

/** Help on a page: `howto.<page>`, one hint a line. */
export const howto: Texts = {
  'howto.t': ['Bu sayfa nasıl kullanılır?', 'So funktioniert diese Seite', 'How this page works'],
  'howto.puantaj': [
    'Saati kutuya yazın; kutudan çıkınca kaydedilir.\nİzin için İ, hastalık için R yazın.\nBir gün onaylanınca onu yalnız onaylayan değiştirebilir.',
    'Stunden ins Feld tippen; beim Verlassen wird gespeichert.\nU steht für Urlaub, K für krank.\nEinen freigegebenen Tag ändert nur, wer freigeben darf.',
    'Type the hours into the box; leaving it saves them.\nL stands for leave, S for sick.\nOnly approvers can change an approved day.',
  ],
};
