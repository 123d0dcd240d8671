import type { Texts } from './serverTexts';

export const kurSiteAreas: Texts = {
  'kur.konum.hint': [
    'Parçalar bu alanlara göre sıralanır ve bulunur.',
    'Nach diesen Bereichen werden die Teile auf der Baustelle sortiert und gefunden.',
    'Parts are sorted and found on site by these areas.',
  ],
  'kur.konum.empty': ['Henüz alan yok.', 'Noch kein Bereich.', 'No areas yet.'],
  'kur.konum.parts': ['Parça', 'Teile', 'Parts'],
  'kur.konum.name': ['Alanın adı', 'Name des Bereichs', 'Name of the area'],
  'kur.konum.ph': ['ör. Aks 1–4', 'z. B. Achse 1–4', 'e.g. Axis 1–4'],
  'kur.konum.add': ['Alan ekle', 'Bereich hinzufügen', 'Add area'],
  'kur.konum.suggest': ['Önerilenleri ekle', 'Vorschläge übernehmen', 'Add the suggestions'],
  'kur.konum.sg1': ['Kuzey cephesi', 'Nordseite', 'North side'],
  'kur.konum.sg2': ['Güney cephesi', 'Südseite', 'South side'],
  'kur.konum.sg3': ['Çatı', 'Dach', 'Roof'],
  'kur.konum.sg4': ['Merdivenler', 'Treppen', 'Stairs'],
  'kur.konum.sg5': ['Platformlar', 'Bühnen', 'Platforms'],
  'kur.konum.sg6': ['Depo alanı', 'Lagerfläche', 'Storage yard'],
  'kur.konum.rename': ['Yeniden adlandır', 'Umbenennen', 'Rename'],
  'kur.konum.rename_q': [
    '“{n}” alanının yeni adı. Parçalar alanlarında kalır.',
    'Der neue Name für „{n}“. Die Teile bleiben in ihrem Bereich.',
    'The new name of “{n}”. The parts stay in their area.',
  ],
  'kur.konum.err_name': ['Alanın adını yazın.', 'Bitte den Namen eingeben.', 'Please enter the name.'],
  'kur.konum.del_q': ['“{y}” alanı silinsin mi?', 'Bereich „{y}“ löschen?', 'Delete the area “{y}”?'],
  'kur.konum.del_q_n': [
    '“{y}” alanı silinsin mi? Buradaki parçaların alanı boş kalır: {n}',
    'Bereich „{y}“ löschen? So viele Teile haben dann keinen Bereich mehr: {n}',
    'Delete the area “{y}”? That many parts will have no area: {n}',
  ],
  'kur.konum.saved': ['Alanlar kaydedildi.', 'Bereiche gespeichert.', 'Areas saved.'],
};
