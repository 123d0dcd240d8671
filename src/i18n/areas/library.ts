import type { Dictionary } from '../format';

export const library: Dictionary = {
  // Site tab and search
  'Atölye ve şantiye bilgileri': { de: 'Werkstatt- und Baustelleninfos', en: 'Shop and site data' },
  'Değerler yön göstericidir: üreticinin belgesi ve proje şartnamesi her zaman esastır.': {
    de: 'Richtwerte: maßgebend sind immer die Herstellerangaben und die Projektspezifikation.',
    en: "Guide values: the manufacturer's documents and the project specification always govern.",
  },
  // Whole in the field of a phone.
  'Kütüphanede ara (ör. M20, a5, S355, HEB 200)': {
    tr: 'Ara: M20, a5, S355, HEB 200',
    de: 'Suchen: M20, a5, S355, HEB 200',
    en: 'Search: M20, a5, S355, HEB 200',
  },
  'Aramaya uyan bölüm yok.': { de: 'Kein Abschnitt passt zur Suche.', en: 'No section matches the search.' },
  // Short names of the panels
  'Profil ağırlıkları': { de: 'Profilgewichte', en: 'Section weights' },
  'Sapanlar': { de: 'Anschlagmittel', en: 'Slings' },
  'Cıvata sınıfları': { de: 'Schraubenklassen', en: 'Bolt classes' },
  // Section weights
  'Profil ağırlıkları (kg/m)': { de: 'Profilgewichte (kg/m)', en: 'Section weights (kg/m)' },
  'IPE, HEA, HEB — EN 10365 nominal değerler; ayrıntı ve kesit çizimi Ağırlık hesabında.': {
    de: 'IPE, HEA, HEB — Nennwerte nach EN 10365; Details und Querschnitt im Gewichtsrechner.',
    en: 'IPE, HEA, HEB — nominal values to EN 10365; details and cross-section in the weight calculator.',
  },
  // Plate weight
  'Sac ağırlığı': { de: 'Blechgewicht', en: 'Plate weight' },
  '1 m² sac = 7,85 × kalınlık (mm) kg — çelik yoğunluğu 7,85 kg/dm³': {
    de: '1 m² Blech = 7,85 × Dicke (mm) kg — Stahldichte 7,85 kg/dm³',
    en: '1 m² of plate = 7.85 × thickness (mm) kg — steel density 7.85 kg/dm³',
  },
  '1 × 2 m levha (kg)': { de: 'Tafel 1 × 2 m (kg)', en: 'Sheet 1 × 2 m (kg)' },
  '1,5 × 3 m levha (kg)': { de: 'Tafel 1,5 × 3 m (kg)', en: 'Sheet 1.5 × 3 m (kg)' },
  'Gözyaşı (baklava) desenli sacta yaklaşık 0,3–0,5 kg/m² fazladır. Paslanmaz çelikte yoğunluk 7,9–8,0 kg/dm³, alüminyumda 2,7 kg/dm³ alınır.':
    {
      de: 'Tränenblech ist etwa 0,3–0,5 kg/m² schwerer. Edelstahl: Dichte 7,9–8,0 kg/dm³, Aluminium 2,7 kg/dm³.',
      en: 'Chequer plate is about 0.3–0.5 kg/m² heavier. Stainless steel: density 7.9–8.0 kg/dm³, aluminium 2.7 kg/dm³.',
    },
  // Galvanizing thickness
  'Sıcak daldırma galvaniz kalınlığı': { de: 'Schichtdicke Feuerverzinkung', en: 'Hot-dip galvanizing thickness' },
  'EN ISO 1461, santrifüjlenmemiş parçalar — en az kaplama kalınlığı': {
    de: 'EN ISO 1461, nicht geschleuderte Teile — Mindestschichtdicke',
    en: 'EN ISO 1461, non-centrifuged parts — minimum coating thickness',
  },
  'Malzeme kalınlığı': { de: 'Materialdicke', en: 'Material thickness' },
  'Yerel en az (µm)': { de: 'Örtlich min. (µm)', en: 'Local min. (µm)' },
  'Ortalama en az (µm)': { de: 'Mittel min. (µm)', en: 'Mean min. (µm)' },
  'Ortalama en az (g/m²)': { de: 'Mittel min. (g/m²)', en: 'Mean min. (g/m²)' },
  '≥ 1,5 mm – ≤ 3 mm': { de: '≥ 1,5 mm – ≤ 3 mm', en: '≥ 1.5 mm – ≤ 3 mm' },
  '< 1,5 mm': { de: '< 1,5 mm', en: '< 1.5 mm' },
  'Ölçüm manyetik kalınlık ölçerle, her referans alanda en az 5 nokta. Santrifüjlenen küçük parçalarda (cıvata, somun) değerler daha düşüktür (ör. ≥ 6 mm: 40 / 50 µm). Galvaniz üstü boyada (dupleks) yüzey hazırlığı ayrıca belirlenir.':
    {
      de: 'Messung mit magnetischem Schichtdickenmessgerät, mindestens 5 Punkte je Referenzfläche. Für geschleuderte Kleinteile (Schrauben, Muttern) gelten niedrigere Werte (z. B. ≥ 6 mm: 40 / 50 µm). Bei Beschichtung auf der Verzinkung (Duplex) wird die Oberflächenvorbereitung gesondert festgelegt.',
      en: 'Measured with a magnetic thickness gauge, at least 5 points per reference area. Values are lower for small centrifuged parts (bolts, nuts) (e.g. ≥ 6 mm: 40 / 50 µm). For paint over zinc (duplex), surface preparation is specified separately.',
    },
  // Sling angle factors
  'Sapan açı faktörleri': { de: 'Neigungswinkel-Faktoren für Anschlagmittel', en: 'Sling angle factors' },
  'EN 13414-1 (çelik halat sapan), EN 818-4 (zincir), EN 1492-1 (tekstil) — çalışma yük sınırı (WLL) çarpanı': {
    de: 'EN 13414-1 (Drahtseil), EN 818-4 (Kette), EN 1492-1 (Textil) — Faktor für die Tragfähigkeit (WLL)',
    en: 'EN 13414-1 (wire rope), EN 818-4 (chain), EN 1492-1 (textile) — working load limit (WLL) factor',
  },
  'Bağlama': { de: 'Anschlagart', en: 'Hitch' },
  'Açı β (düşeyle)': { de: 'Winkel β (zur Senkrechten)', en: 'Angle β (from vertical)' },
  'Faktör × tek kol WLL': { de: 'Faktor × WLL eines Strangs', en: 'Factor × single-leg WLL' },
  'Tek kol, düz': { de: 'Einstrang, direkt', en: 'Single leg, straight' },
  'Tek kol, boğma': { de: 'Einstrang, geschnürt', en: 'Single leg, choked' },
  'Sepet (paralel kollar)': { de: 'Hängegang (parallele Stränge)', en: 'Basket (parallel legs)' },
  '2 kollu': { de: '2-Strang', en: '2-leg' },
  '3 ve 4 kollu': { de: '3- und 4-Strang', en: '3- and 4-leg' },
  'Kollar arası açı': { de: 'Spreizwinkel zwischen den Strängen', en: 'Angle between legs' },
  'Bir kola düşen kuvvet (yükün ×)': { de: 'Kraft je Strang (× Last)', en: 'Force per leg (× load)' },
  "β 60°'yi (kollar arası 120°) geçmez. 4 kollu sapanda yük her zaman üç kola dağılıyormuş gibi hesaplanır. Keskin kenarda koruyucu kullanılır; sapan etiketi okunmuyorsa kullanılmaz.":
    {
      de: 'β höchstens 60° (120° zwischen den Strängen). Beim 4-Strang-Gehänge wird immer so gerechnet, als trügen nur drei Stränge. An scharfen Kanten Kantenschutz verwenden; Anschlagmittel ohne lesbare Kennzeichnung nicht benutzen.',
      en: 'β must not exceed 60° (120° between legs). A 4-leg sling is always calculated as if only three legs carried the load. Use edge protection on sharp edges; do not use a sling whose tag cannot be read.',
    },
  // Bolt classes
  'Cıvata kalite sınıfları': { de: 'Festigkeitsklassen von Schrauben', en: 'Bolt property classes' },
  'EN ISO 898-1 / EN 1993-1-8 Tablo 3.1 — anma değerleri': {
    de: 'EN ISO 898-1 / EN 1993-1-8 Tabelle 3.1 — Nennwerte',
    en: 'EN ISO 898-1 / EN 1993-1-8 Table 3.1 — nominal values',
  },
  'Çekme dayanımı fub (N/mm²)': { de: 'Zugfestigkeit fub (N/mm²)', en: 'Tensile strength fub (N/mm²)' },
  'Akma fyb (N/mm²)': { de: 'Streckgrenze fyb (N/mm²)', en: 'Yield strength fyb (N/mm²)' },
  'Tipik kullanım': { de: 'Typische Verwendung', en: 'Typical use' },
  'Hafif bağlantılar, korkuluk, ızgara tespiti': {
    de: 'Leichte Verbindungen, Geländer, Gitterroste',
    en: 'Light connections, railings, grating fixing',
  },
  'Önyüklemesiz genel bağlantılar': {
    de: 'Allgemeine nicht vorgespannte Verbindungen',
    en: 'General non-preloaded connections',
  },
  'Taşıyıcı bağlantıların çoğu (önyüklemesiz ya da önyüklemeli)': {
    de: 'Die meisten tragenden Verbindungen (nicht vorgespannt oder vorgespannt)',
    en: 'Most structural connections (non-preloaded or preloaded)',
  },
  'Önyüklemeli HV bağlantılar (EN 14399)': {
    de: 'Vorgespannte HV-Verbindungen (EN 14399)',
    en: 'Preloaded HV connections (EN 14399)',
  },
  'Sınıf adının ilk sayısı × 100 = fub, ikinci sayı × 10 = akma oranı (8.8: 800 × 0,8 = 640). Somun sınıfı en az cıvatanınki kadar olmalı (8.8 için 8, 10.9 için 10).':
    {
      de: 'Erste Zahl der Klasse × 100 = fub, zweite Zahl × 10 = Streckgrenzenverhältnis in % (8.8: 800 × 0,8 = 640). Die Mutter braucht mindestens die Klasse der Schraube (8 für 8.8, 10 für 10.9).',
      en: 'First number of the class × 100 = fub, second number × 10 = yield ratio in % (8.8: 800 × 0.8 = 640). The nut class must be at least that of the bolt (8 for 8.8, 10 for 10.9).',
    },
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
      de: 'Nach EN 1090-2 werden nicht vorgespannte Schrauben „handfest“ (snug-tight) angezogen: so fest, wie es eine Person mit einem Schlüssel normaler Länge ohne Verlängerung schafft, oder bis der Schlagschrauber zu schlagen beginnt. Ein Anziehmoment ist nicht vorgeschrieben; verlangt die Projektspezifikation eines, gilt dieses.',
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
    de: 'Das „a5“ in der Zeichnung ist die Nahtdicke; auf der Baustelle wird sie über die Schenkellänge (z) geprüft: a5 ≈ z7.',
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
};
