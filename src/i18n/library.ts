import type { Dictionary } from './format';

export const LIBRARY_DICT: Dictionary = {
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
  'Kalınlık (mm)': { de: 'Dicke (mm)', en: 'Thickness (mm)' },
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
  'Sınıf': { de: 'Klasse', en: 'Class' },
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
};
