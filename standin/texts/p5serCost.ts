import type { Texts } from './serverTexts';

/** Serial production: hours against their target. */
export const p5serTargets: Texts = {
  'p5.ser.weekly': ['Haftalık', 'Wöchentlich', 'Weekly'],
  'p5.ser.monthly': ['Aylık', 'Monatlich', 'Monthly'],
  'p5.ser.this_month': ['Bu ay', 'Dieser Monat', 'This month'],
  'p5.ser.shop_only': [
    'Yalnız bu seriye yazılan atölye saatleri sayılır.',
    'Es zählen nur Werkstattstunden, die auf diese Serie gebucht sind.',
    'Only shop hours booked on this series count.',
  ],
  'p5.ser.target_missing': [
    'Hedef saati girilmemiş: {x}. Bu ürünler 0 hedefle sayılır.',
    'Ohne Sollstunden: {x}. Diese Produkte zählen mit einem Soll von 0.',
    'Without target hours: {x}. These products count with a target of 0.',
  ],
  'p5.ser.target': ['Hedef', 'Soll', 'Target'],
  'p5.ser.real': ['Gerçek', 'Ist', 'Actual'],
  'p5.ser.diff': ['Fark', 'Abweichung', 'Difference'],
  'p5.ser.real_target': ['Gerçek / hedef', 'Ist / Soll', 'Actual / target'],
  'p5.ser.of_target': ['hedefe göre', 'vom Soll', 'of target'],
  'p5.ser.real_vs_target': ['Gerçek ve hedef saatler', 'Ist- und Sollstunden', 'Actual and target hours'],
  'p5.ser.chart_hint': [
    'Sütun: yazılan saatler. Kırmızı çizgi: hedef. Sayı: fark.',
    'Säule: gebuchte Stunden. Roter Strich: Soll. Zahl: Abweichung.',
    'Column: booked hours. Red line: target. Figure: difference.',
  ],
};

/** What a series costs. */
export const p5serCost: Texts = {
  'p5.ser.pdf': ['Seri raporu', 'Serienbericht', 'Series report'],
  'p5.ser.number_is': ['Seri numarası: {n}', 'Seriennummer: {n}', 'Series number: {n}'],
  'p5.ser.no_number': [
    'Seri numarası yok (biçim: {c}).',
    'Noch keine Seriennummer (Muster: {c}).',
    'No series number yet (pattern: {c}).',
  ],
  'p5.ser.set_number': ['Seri numarasını gir', 'Seriennummer eintragen', 'Enter series number'],
  'p5.ser.number_q': ['Seri numarası (biçim: {c})', 'Seriennummer (Muster: {c})', 'Series number (pattern: {c})'],
  'p5.ser.number_saved': [
    'Seri numarası kaydedildi.',
    'Die Seriennummer ist gespeichert.',
    'The series number is saved.',
  ],

  'p5.ser.k.stock': ['Stok', 'Bestand', 'Stock'],
  'p5.ser.k.stock_s': [
    'Ürün: {n} · stokta yok: {m}',
    'Produkte: {n} · nicht auf Lager: {m}',
    'Products: {n} · out of stock: {m}',
  ],
  'p5.ser.k.week': ['Bu hafta üretilen', 'Diese Woche gefertigt', 'Made this week'],
  'p5.ser.k.prev': ['Geçen hafta: {n}', 'Letzte Woche: {n}', 'Last week: {n}'],
  'p5.ser.k.open': ['Açık talepler', 'Offene Anforderungen', 'Open requests'],
  'p5.ser.k.need': ['Stokta eksik: {n}', 'Es fehlen: {n}', 'Short of: {n}'],
  'p5.ser.k.need_none': ['Stok hepsine yetiyor', 'Der Bestand reicht für alle', 'Stock covers them all'],
  'p5.ser.k.watch': ['Birim maliyeti artan', 'Stückkosten steigen', 'Unit cost rising'],
  'p5.ser.k.watch_s': ['Ortalamasının {p} üstünde', '{p} über dem Durchschnitt', '{p} above its average'],
  'p5.ser.k.watch_ok': ['Hiçbir ürün pahalanmıyor', 'Kein Produkt wird teurer', 'No product is getting dearer'],

  'p5.ser.stock_t': ['Stok ve açık talep', 'Bestand und offener Bedarf', 'Stock and open demand'],
  'p5.ser.stock_hint': [
    'Çubuk: stok. Kırmızı çizgi: açık talep.',
    'Balken: Bestand. Roter Strich: offener Bedarf.',
    'Bar: stock. Red line: open demand.',
  ],
  'p5.ser.open_demand': ['Açık talep', 'Offener Bedarf', 'Open demand'],
  'p5.ser.missing': ['Eksik', 'Fehlt', 'Missing'],
  'p5.ser.eur_per': ['Birim maliyet', 'Stückkosten', 'Unit cost'],
  'p5.ser.so_far': ['Şimdiye kadar', 'Bisher', 'So far'],

  'p5.ser.speed_t': ['İş türüne göre hız', 'Tempo je Arbeitsart', 'Speed by type of work'],
  'p5.ser.h_unit': ['sa/birim', 'Std./Einheit', 'h/unit'],
  'p5.ser.vs_prev4': ['Önceki 4 haftaya göre', 'Gegenüber den 4 Wochen davor', 'Against the 4 weeks before'],
  'p5.ser.faster': ['{p} daha hızlı', '{p} schneller', '{p} faster'],
  'p5.ser.slower': ['{p} daha yavaş', '{p} langsamer', '{p} slower'],

  'p5.ser.month_t': ['Aylara göre maliyet', 'Kosten nach Monat', 'Costs by month'],
  'p5.ser.month_closed': [
    'Ay kapandı: saat ücreti ve fiyatlar o zamanki gibi kalır.',
    'Abgeschlossen: Stundensatz und Preise bleiben die von damals.',
    'Closed: hourly rate and prices stay as they were.',
  ],
  'p5.ser.month_live': [
    'Süren ay: bugünkü saat ücreti ve fiyatlarla.',
    'Laufender Monat: mit heutigem Stundensatz und heutigen Preisen.',
    'Current month: with today’s hourly rate and prices.',
  ],
  'p5.ser.lab_per': ['İşçilik', 'Lohn', 'Labour'],
  'p5.ser.total_cost': ['Toplam maliyet', 'Gesamtkosten', 'Total cost'],
  'p5.ser.vs_prev_m': ['Önceki aya göre', 'Gegenüber dem Vormonat', 'Against the month before'],

  'p5.ser.detail_t': ['Ürünler tek tek', 'Produkte im Einzelnen', 'Product by product'],
  'p5.ser.lab_week_u': ['Bu haftaki işçilik / {u}', 'Lohn / {u} diese Woche', 'Labour per {u} this week'],
  'p5.ser.lab_all_u': ['Şimdiye kadarki işçilik / {u}', 'Lohn / {u} bisher', 'Labour per {u} so far'],
  'p5.ser.unit_week_u': ['Bu haftaki maliyet / {u}', 'Kosten / {u} diese Woche', 'Cost per {u} this week'],
  'p5.ser.unit_all_u': ['Şimdiye kadarki maliyet / {u}', 'Kosten / {u} bisher', 'Cost per {u} so far'],
  'p5.ser.kg_u': ['Ağırlık / {u}', 'Gewicht / {u}', 'Weight per {u}'],
  'p5.ser.edit_prices': ['Ürünü ve fiyatları düzenle', 'Produkt und Preise bearbeiten', 'Edit product and prices'],
};

/** Its charts. */
export const p5serCharts: Texts = {
  'p5.ser.weekly_prod': ['Haftalık üretim', 'Fertigung je Woche', 'Output by week'],
  'p5.ser.weekly_hint': [
    'Son 12 hafta, ürünlere göre',
    'Die letzten 12 Wochen nach Produkt',
    'The last 12 weeks by product',
  ],
  'p5.ser.chart_unit_q': ['Hangi birimde?', 'In welcher Einheit?', 'In which unit?'],
  'p5.ser.chart_unit': ['birim: {u}', 'in {u}', 'in {u}'],
  'p5.ser.show_in_chart': ['Ayrı gösterilen ürünler', 'Einzeln gezeigt', 'Shown on their own'],
  'p5.ser.other': ['Diğerleri', 'Übrige', 'Others'],
  'p5.ser.unit_cost_t': ['Birim maliyetin gidişi', 'Stückkosten im Verlauf', 'Unit cost over time'],
  'p5.ser.unit_cost_hint': [
    'Kesik çizgi: dönemin ortalaması. Son nokta bunun üstündeyse kırmızıdır.',
    'Gestrichelt: Durchschnitt im Zeitraum. Liegt der letzte Punkt darüber, ist er rot.',
    'Dashed: average of the period. If the last point lies above it, it is red.',
  ],
  'p5.ser.week': ['Hafta', 'Woche', 'Week'],
  'p5.ser.r.w6': ['6 hafta', '6 Wochen', '6 weeks'],
  'p5.ser.r.w12': ['12 hafta', '12 Wochen', '12 weeks'],
  'p5.ser.r.m3': ['3 ay', '3 Monate', '3 months'],
  'p5.ser.r.m6': ['6 ay', '6 Monate', '6 months'],
  'p5.ser.r.ytd': ['Yıl başından beri', 'Seit Januar', 'Since January'],
  'p5.ser.range': ['{a} – {b}', '{a} – {b}', '{a} – {b}'],
  'p5.ser.eur_u': ['€ / {u}', '€ / {u}', '€ / {u}'],
  'p5.ser.avg_range': ['Dönem ortalaması', 'Durchschnitt im Zeitraum', 'Average of the period'],
};
