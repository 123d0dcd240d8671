import type { Dictionary } from './format';

/** The portal for app registrations; the storage screen builds its link text, a key below, from the same host. */
export const PORTAL_HOST = 'portal.azure.com';

export const REF_DICT: Dictionary = {
  // Library: introduction and chips
  'Atölye ve şantiyede sık bakılan bilgiler. Değerler yön göstericidir: civata üreticisinin belgesi (k-sınıfı, yağlama) ve proje şartnamesi her zaman esastır.':
    {
      de: 'Häufig gebrauchte Angaben für Werkstatt und Baustelle. Richtwerte: maßgebend sind immer die Angaben des Schraubenherstellers (k-Klasse, Schmierung) und die Projektspezifikation.',
      en: "Data often needed in the workshop and on site. Guide values: the bolt manufacturer's documents (k-class, lubrication) and the project specification always govern.",
    },
  'HV civata torku': { de: 'HV-Anziehmoment', en: 'HV bolt torque' },
  'Anahtar ölçüleri': { de: 'Schlüsselweiten', en: 'Wrench sizes' },
  'Önyüklemesiz civata': { de: 'Nicht vorgespannte Schrauben', en: 'Non-preloaded bolts' },
  'Delik boşlukları': { de: 'Lochspiel', en: 'Hole clearances' },
  'EXC sınıfları': { de: 'EXC-Klassen', en: 'EXC classes' },
  'Kaynak dikişi a / z': { de: 'Schweißnaht a / z', en: 'Weld a / z' },
  'Çelik kaliteleri': { de: 'Stahlsorten', en: 'Steel grades' },
  'Korozyon sınıfları': { de: 'Korrosivitätskategorien', en: 'Corrosivity categories' },
  // Bolt preload and torque
  'HV 10.9 civata — ön yükleme ve tork': {
    de: 'Schrauben HV 10.9 — Vorspannkraft und Anziehmoment',
    en: 'HV 10.9 bolts — preload and torque',
  },
  'EN 14399-4 garnitür (civata + somun + 2 pul)': {
    de: 'Garnitur nach EN 14399-4 (Schraube + Mutter + 2 Scheiben)',
    en: 'EN 14399-4 assembly (bolt + nut + 2 washers)',
  },
  'Anahtar (SW)': { de: 'Schlüssel (SW)', en: 'Wrench (SW)' },
  'Fp,C tam ön yükleme (kN)': { de: 'Fp,C volle Vorspannkraft (kN)', en: 'Fp,C full preload (kN)' },
  'Fp,C* modifiye (kN)': { de: 'Fp,C* modifiziert (kN)', en: 'Fp,C* modified (kN)' },
  'Sıkma torku MA (Nm)': { de: 'Anziehmoment MA (Nm)', en: 'Tightening torque MA (Nm)' },
  'üretici belgesi': { de: 'laut Hersteller', en: 'manufacturer data' },
  'Modifiye tork yöntemi': { de: 'Modifiziertes Drehmomentverfahren', en: 'Modified torque method' },
  '(Almanya: DASt-Richtlinie 024, DIN EN 1993-1-8/NA): somun tork anahtarıyla MA değerine kadar sıkılır, ön yükleme Fp,C* olur. Değerler sıcak daldırma galvaniz, somunu MoS2 yağlı garnitür içindir; başka yağlama ya da k-sınıfında üreticinin değeri kullanılır.':
    {
      de: '(Deutschland: DASt-Richtlinie 024, DIN EN 1993-1-8/NA): Die Mutter wird mit dem Drehmomentschlüssel bis MA angezogen, das ergibt die Vorspannkraft Fp,C*. Die Werte gelten für feuerverzinkte Garnituren mit MoS2-geschmierter Mutter; bei anderer Schmierung oder k-Klasse gilt der Wert des Herstellers.',
      en: "(Germany: DASt-Richtlinie 024, DIN EN 1993-1-8/NA): the nut is tightened to MA with a torque wrench, which gives the preload Fp,C*. The values are for hot-dip galvanized assemblies with a MoS2-lubricated nut; for any other lubrication or k-class, use the manufacturer's value.",
    },
  'Kombine yöntem': { de: 'Kombiniertes Vorspannverfahren', en: 'Combined method' },
  "(EN 1090-2): 1. adım üreticinin verdiği ön sıkma torku (yaklaşık 0,75 × Mr,1), 2. adım somun açıyla döndürülür. Sıkılan paket kalınlığı Σt'ye göre: Σt < 2d: 60° · 2d ≤ Σt < 6d: 90° · 6d ≤ Σt ≤ 10d: 120°. Örnek M24: Σt < 48 mm 60°, 48–144 mm 90°.":
    {
      de: '(EN 1090-2): 1. Schritt: Voranziehmoment nach Hersteller (etwa 0,75 × Mr,1), 2. Schritt: Mutter um einen Winkel weiterdrehen. Je nach Dicke des Klemmpakets Σt: Σt < 2d: 60° · 2d ≤ Σt < 6d: 90° · 6d ≤ Σt ≤ 10d: 120°. Beispiel M24: Σt < 48 mm 60°, 48–144 mm 90°.',
      en: "(EN 1090-2): step 1: the manufacturer's pre-tightening torque (about 0.75 × Mr,1), step 2: turn the nut further by an angle. Depending on the clamped thickness Σt: Σt < 2d: 60° · 2d ≤ Σt < 6d: 90° · 6d ≤ Σt ≤ 10d: 120°. Example M24: Σt < 48 mm 60°, 48–144 mm 90°.",
    },
  'Her zaman somun döndürülür, civata başı tutulur. Pul pahı civata başına ve somuna bakar. Fp,C = 0,7 × fub × As (fub = 1000 N/mm²).':
    {
      de: 'Immer die Mutter drehen und den Schraubenkopf gegenhalten. Die Fase der Scheiben zeigt zum Schraubenkopf und zur Mutter. Fp,C = 0,7 × fub × As (fub = 1000 N/mm²).',
      en: 'Always turn the nut and hold the bolt head. The washer chamfers face the bolt head and the nut. Fp,C = 0.7 × fub × As (fub = 1000 N/mm²).',
    },
  // Wrench sizes
  'Anahtar / lokma ölçüleri': { de: 'Schlüssel- / Nussweiten', en: 'Wrench / socket sizes' },
  'HV civatanın başı ve somunu normal civatadan büyüktür': {
    de: 'Kopf und Mutter sind bei HV-Schrauben größer als bei normalen Schrauben',
    en: 'HV bolts have a larger head and nut than standard bolts',
  },
  'Normal 8.8 / 10.9 (ISO 4017, 4032)': {
    de: 'Normal 8.8 / 10.9 (ISO 4017, 4032)',
    en: 'Standard 8.8 / 10.9 (ISO 4017, 4032)',
  },
  'HV 10.9 (EN 14399-4)': { de: 'HV 10.9 (EN 14399-4)', en: 'HV 10.9 (EN 14399-4)' },
  "Eski DIN 931 / 933 civatalarda M10 = 17, M12 = 19, M14 = 22, M22 = 32 mm'dir.": {
    de: 'Bei älteren Schrauben nach DIN 931 / 933: M10 = 17, M12 = 19, M14 = 22, M22 = 32 mm.',
    en: 'For older DIN 931 / 933 bolts: M10 = 17, M12 = 19, M14 = 22, M22 = 32 mm.',
  },
  // Non-preloaded bolts
  'Önyüklemesiz civata (8.8 ve 10.9)': {
    de: 'Nicht vorgespannte Schrauben (8.8 und 10.9)',
    en: 'Non-preloaded bolts (8.8 and 10.9)',
  },
  'EN 1090-2\'ye göre önyüklemesiz civata "elle sıkı" (snug-tight) sıkılır: bir kişinin normal boy anahtarla, uzatma kullanmadan sıkabildiği kadar ya da darbeli anahtarın vurmaya başladığı noktaya kadar. Ayrıca bir tork değeri istenmez; proje şartnamesi istiyorsa o uygulanır.':
    {
      de: 'Nach EN 1090-2 werden nicht vorgespannte Schrauben "handfest" (snug-tight) angezogen: so fest, wie es eine Person mit einem Schlüssel normaler Länge ohne Verlängerung schafft, oder bis der Schlagschrauber zu schlagen beginnt. Ein Anziehmoment ist nicht vorgeschrieben; verlangt die Projektspezifikation eines, gilt dieses.',
      en: 'To EN 1090-2, non-preloaded bolts are tightened "snug-tight": as far as one person can with a normal-length wrench and no extension, or until an impact wrench starts to hammer. No torque value is required; if the project specification asks for one, it applies.',
    },
  'Civata somundan en az bir tam diş taşmalıdır. Sıkılan parçalar birbirine tam oturmalıdır.': {
    de: 'Die Schraube muss mindestens einen vollen Gewindegang aus der Mutter ragen. Die verschraubten Teile müssen satt aneinander anliegen.',
    en: 'The bolt must project at least one full thread beyond the nut. The bolted parts must be in firm contact.',
  },
  // Hole clearances
  'EN 1090-2, delik çapı − civata çapı (mm)': {
    de: 'EN 1090-2, Lochdurchmesser − Schraubendurchmesser (mm)',
    en: 'EN 1090-2, hole diameter − bolt diameter (mm)',
  },
  'Normal yuvarlak delik': { de: 'Normales Rundloch', en: 'Normal round hole' },
  'Büyük delik (oversize)': { de: 'Übergroßes Loch', en: 'Oversize hole' },
  'Büyük ve oval delikler ancak projede öngörülmüşse kullanılır.': {
    de: 'Übergroße Löcher und Langlöcher nur, wenn im Projekt vorgesehen.',
    en: 'Oversize and slotted holes only where the project provides for them.',
  },
  // Execution classes
  'Uygulama sınıfları (EXC) ve kaynak kalite seviyesi': {
    de: 'Ausführungsklassen (EXC) und Bewertungsgruppe der Schweißnähte',
    en: 'Execution classes (EXC) and weld quality level',
  },
  'Sınıf': { de: 'Klasse', en: 'Class' },
  'Tipik kullanım': { de: 'Typische Verwendung', en: 'Typical use' },
  'Kaynak kalitesi (EN ISO 5817)': { de: 'Schweißnahtqualität (EN ISO 5817)', en: 'Weld quality (EN ISO 5817)' },
  'Basit, düşük riskli yapılar (tarım binaları, merdiven / korkuluk bazı durumlarda)': {
    de: 'Einfache Tragwerke mit geringem Risiko (landwirtschaftliche Gebäude, teils Treppen / Geländer)',
    en: 'Simple, low-risk structures (farm buildings, in some cases stairs / railings)',
  },
  'Çoğu bina ve endüstri yapısı (hol, platform, çatı)': {
    de: 'Die meisten Gebäude und Industriebauten (Halle, Bühne, Dach)',
    en: 'Most buildings and industrial structures (halls, platforms, roofs)',
  },
  'C (genel)': { de: 'C (allgemein)', en: 'C (general)' },
  'Yüksek riskli yapılar: stadyum tribünü, köprü, yorulma etkili yapılar': {
    de: 'Tragwerke mit hohem Risiko: Stadiontribünen, Brücken, Tragwerke mit Ermüdungslasten',
    en: 'High-risk structures: stadium stands, bridges, structures subject to fatigue',
  },
  'Çok yüksek risk: ana karayolu / demiryolu köprüleri vb.': {
    de: 'Sehr hohes Risiko: Fernstraßen- / Eisenbahnbrücken usw.',
    en: 'Very high risk: main road / railway bridges etc.',
  },
  "Sınıfı proje şartnamesi belirler. Tüm sınıflarda kaynakların %100 gözle kontrolü (VT) yapılır; ek tahribatsız muayene oranı sınıfa ve kaynak türüne göre EN 1090-2'de verilir.":
    {
      de: 'Die Klasse legt die Projektspezifikation fest. In allen Klassen werden 100 % der Schweißnähte sichtgeprüft (VT); den Umfang der ergänzenden zerstörungsfreien Prüfung gibt EN 1090-2 je nach Klasse und Nahtart vor.',
      en: 'The project specification sets the class. In all classes 100% of the welds are visually inspected (VT); EN 1090-2 gives the extent of additional non-destructive testing by class and weld type.',
    },
  // Fillet welds
  'Köşe kaynağı: a ölçüsü ve z (bacak) ölçüsü': {
    de: 'Kehlnaht: a-Maß und z-Maß (Schenkellänge)',
    en: 'Fillet weld: throat a and leg length z',
  },
  'Eşit bacaklı köşe kaynağında': { de: 'Bei gleichschenkliger Kehlnaht gilt', en: 'For an equal-leg fillet weld' },
  'Çizimdeki "a5" boğaz kalınlığıdır; şantiyede bacak ölçüsü (z) ile kontrol edilir: a5 ≈ z7.': {
    de: 'Das "a5" in der Zeichnung ist die Nahtdicke; auf der Baustelle wird sie über die Schenkellänge (z) geprüft: a5 ≈ z7.',
    en: 'The "a5" on the drawing is the throat thickness; on site it is checked by the leg length (z): a5 ≈ z7.',
  },
  // Steel grades
  'Yapı çeliği kaliteleri': { de: 'Baustahlsorten', en: 'Structural steel grades' },
  'EN 10025-2, kalınlık ≤ 16 mm akma, 3–100 mm çekme': {
    de: 'EN 10025-2, Streckgrenze für Dicke ≤ 16 mm, Zugfestigkeit für 3–100 mm',
    en: 'EN 10025-2, yield for thickness ≤ 16 mm, tensile for 3–100 mm',
  },
  'Kalite (çelik)': { de: 'Sorte', en: 'Grade', tr: 'Kalite' },
  'Akma fy (N/mm²)': { de: 'Streckgrenze fy (N/mm²)', en: 'Yield fy (N/mm²)' },
  'Çekme fu (N/mm²)': { de: 'Zugfestigkeit fu (N/mm²)', en: 'Tensile fu (N/mm²)' },
  'Kalın malzemede akma değeri düşer (ör. S355, 16–40 mm: 345). Malzemenin 3.1 sertifikası parçanın döküm (şarj) numarasıyla eşleşmelidir.':
    {
      de: 'Bei dickerem Material sinkt die Streckgrenze (z. B. S355, 16–40 mm: 345). Das 3.1-Zeugnis muss zur Schmelzennummer (Charge) des Bauteils passen.',
      en: "Yield strength drops for thicker material (e.g. S355, 16–40 mm: 345). The material's 3.1 certificate must match the part's heat (cast) number.",
    },
  // Corrosivity categories
  'Korozyon sınıfları ve boya ömrü': {
    de: 'Korrosivitätskategorien und Schutzdauer',
    en: 'Corrosivity categories and coating durability',
  },
  'Ortam': { de: 'Umgebung', en: 'Environment' },
  'Örnek': { de: 'Beispiel', en: 'Example' },
  'çok düşük': { de: 'sehr gering', en: 'very low' },
  'düşük': { de: 'gering', en: 'low' },
  'orta': { de: 'mäßig', en: 'medium' },
  'yüksek': { de: 'stark', en: 'high' },
  'çok yüksek': { de: 'sehr stark', en: 'very high' },
  'aşırı': { de: 'extrem', en: 'extreme' },
  'Isıtılan iç mekân (ofis, okul)': {
    de: 'Beheizte Innenräume (Büro, Schule)',
    en: 'Heated interiors (office, school)',
  },
  'Isıtılmayan iç mekân, kırsal dış ortam': {
    de: 'Unbeheizte Innenräume, ländliche Außenbereiche',
    en: 'Unheated interiors, rural outdoor areas',
  },
  'Şehir / hafif endüstri dış ortamı, nemli iç mekân': {
    de: 'Außenbereiche in Stadt / Leichtindustrie, feuchte Innenräume',
    en: 'Urban / light industrial outdoor areas, humid interiors',
  },
  'Endüstri bölgesi, kıyıya yakın, kimya tesisi': {
    de: 'Industriegebiet, Küstennähe, Chemieanlage',
    en: 'Industrial area, near the coast, chemical plant',
  },
  'Ağır endüstri, yüksek nem, deniz kıyısı': {
    de: 'Schwerindustrie, hohe Luftfeuchte, Meeresküste',
    en: 'Heavy industry, high humidity, seashore',
  },
  'Açık deniz, aşırı endüstri': {
    de: 'Offshore, extreme Industriebelastung',
    en: 'Offshore, extreme industrial exposure',
  },
  'Boya sisteminin ömrü: L 7 yıla kadar · M 7–15 yıl · H 15–25 yıl · VH 25 yıldan fazla. Yüzey hazırlığı çoğunlukla Sa 2½.':
    {
      de: 'Schutzdauer des Beschichtungssystems: L bis 7 Jahre · M 7–15 Jahre · H 15–25 Jahre · VH über 25 Jahre. Oberflächenvorbereitung meist Sa 2½.',
      en: 'Coating system durability: L up to 7 years · M 7–15 years · H 15–25 years · VH over 25 years. Surface preparation usually Sa 2½.',
    },
  // Weight calculator
  'Plaka (sac)': { de: 'Blech', en: 'Plate', tr: 'Plaka' },
  'Çelik yoğunluğu 7,85 kg/dm³': { de: 'Stahldichte 7,85 kg/dm³', en: 'Steel density 7.85 kg/dm³' },
  '/ adet': { de: '/ Stk.', en: '/ pc' },
  'toplam': { de: 'gesamt', en: 'total' },
  'Profil seçin; kesit ölçüleri çizimde. Uzunluk ve adet girince toplam ağırlık çıkar.': {
    de: 'Profil wählen; die Querschnittsmaße stehen in der Zeichnung. Länge und Stückzahl ergeben das Gesamtgewicht.',
    en: 'Select a section; the drawing shows its dimensions. Length and quantity give the total weight.',
  },
  'Profil ailesi': { de: 'Profilreihe', en: 'Section family' },
  'Ara': { de: 'Suchen', en: 'Search' },
  'Boyut': { de: 'Größe', en: 'Size' },
  'eşleşen yok': { de: 'keine Treffer', en: 'no matches' },
  'nominal değerler; satıcı listeleri birkaç yüzde farklı olabilir.': {
    de: 'Nennwerte; Händlerlisten können um einige Prozent abweichen.',
    en: "nominal values; suppliers' lists may differ by a few per cent.",
  },
  'Soğuk şekillendirilmiş (EN 10219); sıcak şekillendirilmiş (EN 10210) kalın etli kutularda ağırlık daha fazladır.': {
    de: 'Kaltgefertigt (EN 10219); dickwandige warmgefertigte Hohlprofile (EN 10210) sind schwerer.',
    en: 'Cold-formed (EN 10219); thick-walled hot-finished hollow sections (EN 10210) are heavier.',
  },
  // Storage administration
  'Depolama alanı': { de: 'Speicherplatz', en: 'Storage' },
  'Kota %{p} dolu.': { de: 'Kontingent zu {p} % belegt.', en: 'Quota {p}% full.' },
  'Aşağıdaki temizlik adımlarına bakın ya da ekleri buluta (Google Drive) taşıyın.': {
    de: 'Nutzen Sie die Bereinigung unten oder verschieben Sie die Anhänge in die Cloud (Google Drive).',
    en: 'Use the clean-up steps below or move the attachments to the cloud (Google Drive).',
  },
  'Dosyalar {a} · veritabanı {b}': { de: 'Dateien {a} · Datenbank {b}', en: 'Files {a} · database {b}' },
  'Bölüm': { de: 'Bereich', en: 'Section' },
  'Dosya': { de: 'Dateien', en: 'Files' },
  'Veritabanı': { de: 'Datenbank', en: 'Database' },
  'En büyük dosyalar': { de: 'Größte Dateien', en: 'Largest files' },
  'Güvenli temizlik': { de: 'Sichere Bereinigung', en: 'Safe clean-up' },
  'Her işlem onay ister; canlı proje verisine dokunmaz.': {
    de: 'Jeder Schritt verlangt eine Bestätigung; laufende Projektdaten bleiben unberührt.',
    en: 'Every step asks for confirmation; live project data is not touched.',
  },
  'Eski otomatik proje yedeklerini sil': {
    de: 'Alte automatische Projektsicherungen löschen',
    en: 'Delete old automatic project backups',
  },
  '30 günden eski otomatik proje yedekleri silinsin mi? (Her projeden son 3 yedek kalır, gece veritabanı yedekleri etkilenmez.)':
    {
      de: 'Automatische Projektsicherungen löschen, die älter als 30 Tage sind? (Die letzten 3 Sicherungen jedes Projekts bleiben, die nächtlichen Datenbanksicherungen sind nicht betroffen.)',
      en: 'Delete automatic project backups older than 30 days? (The last 3 backups of each project stay, the nightly database backups are not affected.)',
    },
  'Karantina klasörünü sil': { de: 'Quarantäneordner löschen', en: 'Delete quarantine folder' },
  "Karantinadaki dosyalar (2026-10-09'da web'den kaldırılan zip vb.) kalıcı silinsin mi?": {
    de: 'Dateien in der Quarantäne (am 09.10.2026 aus dem Web entfernte ZIP u. a.) endgültig löschen?',
    en: 'Permanently delete the quarantined files (zip etc. removed from the web on 2026-10-09)?',
  },
  'Süresi dolan toplantı ekleri (1 gün / görev bitince +30 gün) her 5 dakikada otomatik silinir.': {
    de: 'Abgelaufene Besprechungsanhänge (nach 1 Tag / 30 Tage nach Erledigung der Aufgabe) werden alle 5 Minuten automatisch gelöscht.',
    en: 'Expired meeting attachments (after 1 day / 30 days after the task is done) are deleted automatically every 5 minutes.',
  },
  'Kota (MB)': { de: 'Kontingent (MB)', en: 'Quota (MB)' },
  'Tüm ekleri ZIP olarak indir': { de: 'Alle Anhänge als ZIP herunterladen', en: 'Download all attachments as ZIP' },
  'OneDrive (alternatif)': { de: 'OneDrive (Alternative)', en: 'OneDrive (alternative)' },
  // Storage sections, named by the server
  'Saha fotoğrafları': { de: 'Baustellenfotos', en: 'Site photos' },
  'Toplantı / denetim ekleri': { de: 'Besprechungs- / Prüfanhänge', en: 'Meeting / inspection attachments' },
  'Proje otomatik yedekleri': { de: 'Automatische Projektsicherungen', en: 'Automatic project backups' },
  'Gece veritabanı yedekleri': { de: 'Nächtliche Datenbanksicherungen', en: 'Nightly database backups' },
  'Jointbook dosyaları': { de: 'Jointbook-Dateien', en: 'Jointbook files' },
  'Raporlar': { de: 'Berichte', en: 'Reports' },
  // Both cloud panels
  'Bağlı': { de: 'Verbunden', en: 'Connected' },
  'Test yüklemesi': { de: 'Test-Upload', en: 'Test upload' },
  'Bağlantıyı kaldır': { de: 'Verbindung trennen', en: 'Disconnect' },
  '(kayıtlı — değiştirmek için yeniden yazın)': {
    de: '(gespeichert — zum Ändern neu eingeben)',
    en: '(saved — type again to change)',
  },
  'Hesap izni tarayıcıda verilir: sayfa sitede açılır.': {
    de: 'Die Kontofreigabe erfolgt im Browser: die Seite wird auf der Plattform geöffnet.',
    en: 'Account permission is given in the browser: the page opens on the platform.',
  },
  // Google Drive panel
  'Bağlı değil — dosyalar sitede tutuluyor': {
    de: 'Nicht verbunden — Dateien bleiben auf dem Server',
    en: 'Not connected — files are kept on the server',
  },
  "Parça, saha, denetim ve toplantı fotoğrafları / ekleri bağlı Google Drive hesabındaki TAVIK Platform klasörüne proje proje taşınır; sitede yalnız küçük önizleme kalır. Site Drive'ında yalnız kendi oluşturduğu dosyaları görebilir. Kullanıcılar dosyayı yine site üzerinden açar, Google hesabı gerekmez.":
    {
      de: 'Bauteil-, Baustellen-, Prüf- und Besprechungsfotos / -anhänge werden projektweise in den Ordner TAVIK Platform des verbundenen Google-Drive-Kontos verschoben; auf dem Server bleibt nur eine kleine Vorschau. Die Plattform sieht in Drive nur die selbst angelegten Dateien. Benutzer öffnen Dateien weiterhin über die Plattform, ein Google-Konto ist nicht nötig.',
      en: 'Part, site, inspection and meeting photos / attachments are moved project by project into the TAVIK Platform folder of the connected Google Drive account; only a small preview stays on the server. The platform only sees files it created in Drive. Users still open files through the platform; no Google account is needed.',
    },
  'Bulutta': { de: 'In der Cloud', en: 'In the cloud' },
  'dosya': { de: 'Dateien', en: 'files' },
  'taşınmayı bekleyen': { de: 'noch zu verschieben', en: 'waiting to be moved' },
  'Şimdi taşı': { de: 'Jetzt verschieben', en: 'Move now' },
  'Google Drive bağlantısı kaldırılsın mı?': {
    de: 'Verbindung zu Google Drive trennen?',
    en: 'Disconnect Google Drive?',
  },
  'Gmail hesabınızla girin': { de: 'mit Ihrem Gmail-Konto anmelden', en: 'sign in with your Gmail account' },
  'Yeni proje': { de: 'Neues Projekt', en: 'New project' },
  'Etkinleştir': { de: 'Aktivieren', en: 'Enable' },
  'OAuth izin ekranı': { de: 'OAuth-Zustimmungsbildschirm', en: 'OAuth consent screen' },
  "Harici · uygulama adı “TAVIK Platform”, e-posta: Gmail adresiniz · Kaydet. Kapsamlar'a …/auth/drive.file ekleyin. Sonra “Uygulamayı yayınla” deyin (yayınlanmazsa bağlantı 7 günde kopar).":
    {
      de: 'Extern · App-Name „TAVIK Platform“, E-Mail: Ihre Gmail-Adresse · Speichern. Unter Bereiche …/auth/drive.file hinzufügen. Danach „App veröffentlichen“ (sonst bricht die Verbindung nach 7 Tagen ab).',
      en: 'External · app name “TAVIK Platform”, email: your Gmail address · Save. Add …/auth/drive.file under Scopes. Then choose “Publish app” (otherwise the connection drops after 7 days).',
    },
  'Kimlik bilgileri': { de: 'Anmeldedaten', en: 'Credentials' },
  "Kimlik bilgisi oluştur · OAuth istemci kimliği · tür Web uygulaması · Yetkili yönlendirme URI'si:": {
    de: 'Anmeldedaten erstellen · OAuth-Client-ID · Typ Webanwendung · Autorisierte Weiterleitungs-URI:',
    en: 'Create credentials · OAuth client ID · type Web application · Authorized redirect URI:',
  },
  "Çıkan İstemci kimliği ve İstemci gizli anahtarını aşağıya yapıştırın · Kaydet · Google Drive'a bağlan · Gmail ile giriş yapıp izin verin.":
    {
      de: 'Angezeigte Client-ID und Clientschlüssel unten einfügen · Speichern · Mit Google Drive verbinden · mit Gmail anmelden und Zugriff erlauben.',
      en: 'Paste the resulting Client ID and Client secret below · Save · Connect to Google Drive · sign in with Gmail and allow access.',
    },
  'İstemci kimliği (Client ID)': { de: 'Client-ID', en: 'Client ID' },
  'İstemci gizli anahtarı': { de: 'Clientschlüssel', en: 'Client secret' },
  "Google Drive'a bağlan": { de: 'Mit Google Drive verbinden', en: 'Connect to Google Drive' },
  // OneDrive panel
  'Bağlı değil': { de: 'Nicht verbunden', en: 'Not connected' },
  'Ekler bağlı OneDrive hesabındaki Uygulamalar / TAVIK Platform klasörüne yüklenir; site yalnız bu klasöre erişir. Diğer kullanıcılar dosyayı site üzerinden açar.':
    {
      de: 'Anhänge werden in den Ordner Apps / TAVIK Platform des verbundenen OneDrive-Kontos hochgeladen; die Plattform greift nur auf diesen Ordner zu. Andere Benutzer öffnen die Dateien über die Plattform.',
      en: 'Attachments are uploaded to the Apps / TAVIK Platform folder of the connected OneDrive account; the platform only accesses this folder. Other users open files through the platform.',
    },
  'Bağlantı kaldırılsın mı?': { de: 'Verbindung trennen?', en: 'Disconnect?' },
  [`${PORTAL_HOST} · Uygulama kayıtları`]: {
    de: `${PORTAL_HOST} · App-Registrierungen`,
    en: `${PORTAL_HOST} · App registrations`,
  },
  'Yeni kayıt': { de: 'Neue Registrierung', en: 'New registration' },
  '(kendi Microsoft hesabınızla).': {
    de: '(mit Ihrem eigenen Microsoft-Konto).',
    en: '(with your own Microsoft account).',
  },
  'Hesap türü: "Herhangi bir kuruluş dizinindeki hesaplar ve kişisel Microsoft hesapları".': {
    de: 'Kontotyp: "Konten in einem beliebigen Organisationsverzeichnis und persönliche Microsoft-Konten".',
    en: 'Account type: "Accounts in any organizational directory and personal Microsoft accounts".',
  },
  "Yönlendirme URI'si (Web):": { de: 'Umleitungs-URI (Web):', en: 'Redirect URI (Web):' },
  "Oluşunca Uygulama (istemci) kimliğini aşağıya yapıştırın; Sertifikalar ve gizli diziler · Yeni gizli dizi oluşturup Değer'i yapıştırın.":
    {
      de: 'Danach die Anwendungs-ID (Client) unten einfügen; unter Zertifikate & Geheimnisse · Neuer geheimer Clientschlüssel einen Schlüssel anlegen und dessen Wert einfügen.',
      en: 'Then paste the Application (client) ID below; under Certificates & secrets · New client secret, create a secret and paste its Value.',
    },
  "Kaydet · OneDrive'a bağlan · hesabınızla giriş yapıp izin verin.": {
    de: 'Speichern · Mit OneDrive verbinden · mit Ihrem Konto anmelden und Zugriff erlauben.',
    en: 'Save · Connect to OneDrive · sign in with your account and allow access.',
  },
  'Uygulama (istemci) kimliği': { de: 'Anwendungs-ID (Client)', en: 'Application (client) ID' },
  'Gizli dizi değeri': { de: 'Wert des geheimen Schlüssels', en: 'Client secret value' },
  'Hesap türü': { de: 'Kontotyp', en: 'Account type' },
  'Kişisel + kurumsal (önerilen)': { de: 'Persönlich + Organisation (empfohlen)', en: 'Personal + work (recommended)' },
  'Yalnız kişisel Microsoft hesabı': { de: 'Nur persönliches Microsoft-Konto', en: 'Personal Microsoft account only' },
  "OneDrive'a bağlan": { de: 'Mit OneDrive verbinden', en: 'Connect to OneDrive' },
};
