import type { Texts } from './serverTexts';

/** The quality desk of a project. */
export const qualityDesk: Texts = {
  'hg.q_tab_due': ['Bekleyen', 'Fällig', 'Due'],
  'hg.q_tab_mine': ['Raporlarım', 'Meine Berichte', 'My reports'],
  'hg.q_tab_all': ['Bütün raporlar', 'Alle Berichte', 'All reports'],
  'hg.q_tab_itp': ['Plan', 'Prüfplan', 'Plan'],
  'hg.q_tab_rates': ['Oranlar', 'Quoten', 'Rates'],
  'hg.q_role_eng': ['Kalite mühendisi', 'Qualitätsingenieur', 'Quality engineer'],
  'hg.q_role_staff': ['Kalite personeli', 'Prüfer', 'Quality inspector'],
  'hg.q_note_eng': [
    'Bekleyen kontrolleri yapın, numune oranını ve planı belirleyin. Ret, NCR açar.',
    'Fällige Prüfungen erledigen, Stichproben und Prüfplan festlegen. Eine Beanstandung legt eine NCR an.',
    'Do the checks that are due, set the share of samples and the plan. A rejection opens an NCR.',
  ],
  'hg.q_note_staff': [
    'Bekleyen kontrolü seçin, parçaya bakın, raporu kaydedin. Ret, NCR açar.',
    'Fällige Prüfung wählen, Teil ansehen, Bericht speichern. Eine Beanstandung legt eine NCR an.',
    'Choose a check that is due, look at the part, save the report. A rejection opens an NCR.',
  ],
  'hg.q_insp': ['Denetimler', 'Prüfungen', 'Inspections'],
  'hg.q_ncr_list': ['NCR listesi', 'NCR-Liste', 'NCR list'],

  'hg.smp_hand': ['elle seçildi', 'von Hand gewählt', 'picked by hand'],

  // Checks that are due.
  'hg.aw_check': ['Kontrol', 'Prüfung', 'Check'],
  'hg.q_only_smp': ['Yalnız numuneler', 'Nur Stichproben', 'Samples only'],
  'hg.q_none_due': ['Bekleyen kontrol yok.', 'Keine Prüfung fällig.', 'No checks due.'],
  'hg.q_days': ['{n} gündür bekliyor', 'wartet seit {n} Tg.', 'waiting for {n} days'],
  'hg.q_days.one': ['1 gündür bekliyor', 'wartet seit 1 Tag', 'waiting for 1 day'],
  'hg.q_again': ['Düzeltildi, yeniden bakılacak', 'Nachgebessert, erneut prüfen', 'Repaired, check again'],
  'hg.q_why_shape': ['Çatım bitti', 'Zusammenbau fertig', 'Fit-up finished'],
  'hg.q_why_measure': ['Çatım bitti', 'Zusammenbau fertig', 'Fit-up finished'],
  'hg.q_why_weld': ['Kaynak bitti', 'Schweißen fertig', 'Welding finished'],
  'hg.q_why_paint': ['Boya bitti', 'Beschichtung fertig', 'Painting finished'],
  'hg.q_why_kk': ['Bütün işler bitti', 'Alle Arbeiten fertig', 'All work finished'],
  'hg.q_can_fix': ['düzeltebilirsiniz', 'Sie können ihn ändern', 'you can change it'],

  // The inspection plan.
  'hg.q_itp_note': [
    'Parçalar bu aşamalarda denetlenir.',
    'In diesen Schritten werden die Teile geprüft.',
    'Parts are inspected at these stages.',
  ],
  'hg.d1_itp_off': ['kullanılmıyor', 'wird nicht geprüft', 'not in use'],
  'hg.q_itp_step': ['Hangi adımdan sonra', 'Nach Arbeitsschritt', 'After step'],
  'hg.d1_itp_nostep': ['adım artık yok', 'Schritt gibt es nicht mehr', 'step no longer exists'],
  'hg.q_itp_point': ['Nokta', 'Prüfpunkt', 'Point'],
  'hg.q_pt_H': ['Durma noktası', 'Haltepunkt', 'Hold point'],
  'hg.q_pt_W': ['Tanıklık noktası', 'Meldepunkt', 'Witness point'],
  'hg.q_pt_R': ['Belge incelemesi', 'Dokumentenprüfung', 'Review'],
  'hg.q_itp_norm': ['Norm', 'Norm', 'Standard'],
  'hg.q_itp_cond': ['Ölçüm koşulları', 'Messbedingungen', 'Measuring conditions'],
  'hg.q_itp_items': ['Madde', 'Punkte', 'Items'],
  'hg.q_itp_edit': ['Planı düzenle', 'Prüfplan bearbeiten', 'Edit plan'],
  'hg.q_yes': ['evet', 'ja', 'yes'],
  'hg.q_no': ['hayır', 'nein', 'no'],

  // How much is rejected.
  'hg.q_k_checks': ['Kontroller', 'Prüfungen', 'Checks'],
  'hg.q_k_reports': ['sonucu girilmiş', 'mit Ergebnis', 'with a result'],
  'hg.q_k_rate': ['kontrollere oranı {p}', '{p} der Prüfungen', '{p} of the checks'],
  'hg.q_k_smp': [
    'parçada numune: {n} (hedef %{r})',
    'Stück, davon Stichproben: {n} (Ziel {r} %)',
    'pieces, of these samples: {n} (target {r}%)',
  ],
  'hg.q_by_type': ['NCR, işe göre', 'NCR nach Arbeit', 'NCRs by work'],
  'hg.q_meas': ['Ölçümler', 'Messwerte', 'Readings'],
  'hg.q_meas_s': ['Denetimlerde yazılır.', 'Stehen in den Prüfungen.', 'Recorded in the inspections.'],
};
