import type { Texts } from './serverTexts';

/** Closing a project out, and its summary. */
export const kp: Texts = {
  'kp.finish_title': ['Projeyi tamamla', 'Projekt abschließen', 'Complete the project'],
  'kp.finish_lead': [
    'Tamamlamadan önce gerekenler ve sonra kalanlar.',
    'Was vor dem Abschluss nötig ist und was danach bleibt.',
    'What is needed before the completion, and what remains after it.',
  ],
  'kp.finish_ro': [
    'Yalnız görüntüleyebilirsiniz. Projeyi proje müdürü ya da yönetim tamamlar.',
    'Nur zur Ansicht. Abschließen können Projektleitung und Geschäftsleitung.',
    'View only. The project manager or the management completes the project.',
  ],
  'kp.st_prep': ['Hazırlıkta', 'In Vorbereitung', 'In preparation'],
  'kp.st_run': ['Devam ediyor', 'Läuft', 'Running'],
  'kp.st_done': ['Tamamlandı {d}', 'Abgeschlossen {d}', 'Completed {d}'],
  'kp.open': ['Aç', 'Öffnen', 'Open'],

  'kp.must_h': ['Sağlanması gerekenler', 'Muss erfüllt sein', 'Must be met'],
  'kp.must_p': [
    'Eksik varsa proje ancak gerekçeyle tamamlanır.',
    'Fehlt hier etwas, braucht der Abschluss eine Begründung.',
    'If anything is missing here, completing needs a reason.',
  ],
  'kp.warn_h': ['Uyarılar', 'Hinweise', 'Warnings'],
  'kp.warn_p': [
    'Tamamlamayı engellemez, ama kimse unutmasın.',
    'Hält den Abschluss nicht auf, soll aber nicht vergessen werden.',
    'Does not stop the completion, but should not be forgotten.',
  ],

  'kp.do_h': ['Tamamlama', 'Abschluss', 'Completion'],
  'kp.done_on': ['Tamamlanma günü', 'Abschlussdatum', 'Completion date'],
  'kp.final_lang': ['Kapanış raporunun dili', 'Sprache des Abschlussberichts', 'Language of the final report'],
  'kp.reason': ['Gerekçe ({n} açık uyarı)', 'Begründung (offene Hinweise: {n})', 'Reason (open warnings: {n})'],
  'kp.reason_must': [
    'Gerekçe (sağlanmayan şart: {m}, açık uyarı: {n})',
    'Begründung (nicht erfüllt: {m}, offene Hinweise: {n})',
    'Reason (not met: {m}, open warnings: {n})',
  ],
  'kp.reason_ph': [
    'Neden şimdi tamamlanıyor? (en az 10 karakter)',
    'Warum wird trotzdem jetzt abgeschlossen? (mindestens 10 Zeichen)',
    'Why is it completed now all the same? (at least 10 characters)',
  ],
  'kp.notes': ['Notlar', 'Notizen', 'Notes'],
  'kp.notes_hint': [
    'Proje özetinde görünür.',
    'Erscheinen in der Kurzfassung des Projekts.',
    'They appear in the project summary.',
  ],
  'kp.notes_ph': [
    'Garanti, teslim edilen belgeler, ilgili kişi …',
    'Gewährleistung, übergebene Unterlagen, Ansprechpartner …',
    'Warranty, documents handed over, contact …',
  ],
  'kp.do_hint': [
    'Proje aktif listelerden çıkar ve yalnız görüntülenir. Yönetim yeniden açabilir.',
    'Das Projekt verlässt die aktiven Listen und ist nur noch zur Ansicht. Die Geschäftsleitung kann es wieder öffnen.',
    'The project leaves the active lists and can only be viewed. The management can reopen it.',
  ],
  'kp.must_missing': ['Sağlanmadı: {n}', 'Noch nicht erfüllt: {n}', 'Not met yet: {n}'],
  'kp.finish': ['Projeyi tamamla', 'Projekt abschließen', 'Complete project'],

  'kp.shop_end_h': ['Atölyenin bitişi', 'Ende der Fertigung', 'End of fabrication'],
  'kp.shop_end_p': [
    'Bütün parçalar imal edilince atölye yeni kayıt giremez. Sonradan iş çıkacaksa açık tutun.',
    'Sind alle Teile gefertigt, nimmt die Werkstatt keine Einträge mehr an. Kommt noch Nacharbeit, halten Sie sie offen.',
    'Once all parts are fabricated, the shop takes no more entries. If rework is to come, keep it open.',
  ],
  'kp.shop_now': [
    'İmalat %{p} tamam, bekleyen parça: {n}',
    'Fertigung zu {p} % erledigt, offene Teile: {n}',
    'Fabrication {p}% done, parts still open: {n}',
  ],
  'kp.shop_done': ['Atölye işini bitirdi.', 'Die Werkstatt ist fertig.', 'The shop has finished.'],
  'kp.shop_kept': [
    'Atölye açık tutuluyor.',
    'Die Werkstatt wird für Nacharbeit offen gehalten.',
    'The shop is kept open.',
  ],
  'kp.shop_keep': ['Atölyeyi açık tut', 'Werkstatt offen halten', 'Keep the shop open'],
  'kp.shop_release': ['Atölyeyi kapat', 'Werkstatt schließen', 'Close the shop'],

  'kp.del_h': ['Projeyi sil', 'Projekt löschen', 'Delete the project'],
  'kp.del_p': [
    'Yalnız yanlışlıkla açılmış, kaydı olmayan proje silinebilir.',
    'Nur für Projekte, die versehentlich angelegt wurden und noch keine Einträge haben.',
    'Only for projects that were created by mistake and have no entries yet.',
  ],
  'kp.del_found': [
    'Silinemez, kayıt var: {n}',
    'Nicht möglich, es gibt schon: {n}',
    'Not possible, it already has: {n}',
  ],
  'kp.del_btn': ['Projeyi sil', 'Projekt löschen', 'Delete project'],
  'kp.del_q': [
    'Proje çöp kutusuna taşınsın mı? Proje listesinden geri getirilebilir.',
    'Projekt in den Papierkorb verschieben? Über die Projektliste lässt es sich wiederherstellen.',
    'Move the project to the recycle bin? It can be restored from the project list.',
  ],

  'kp.confirm_t': ['Proje tamamlansın mı?', 'Projekt abschließen?', 'Complete the project?'],
  'kp.confirm_b': [
    'Kayıtlar artık değiştirilemez, kapanış raporu hazırlanır.',
    'Einträge lassen sich danach nicht mehr ändern, und der Abschlussbericht wird erstellt.',
    'Entries can no longer be changed, and the final report is made.',
  ],
  'kp.confirm_miss': [
    'Şartların hepsi sağlanmadı. Yine de tamamlarsanız eksikler ve gerekçeniz projeyle saklanır. Kayıtlar artık değiştirilemez.',
    'Nicht alle Bedingungen sind erfüllt. Wenn Sie trotzdem abschließen, bleibt mit Ihrer Begründung gespeichert, was fehlt. Einträge lassen sich danach nicht mehr ändern.',
    'Not all conditions are met. If you complete the project anyway, what is missing is kept with your reason. Entries can no longer be changed.',
  ],

  'kp.done_h': ['Proje tamamlandı', 'Projekt abgeschlossen', 'Project completed'],
  'kp.done_p': [
    'Sayfaları ve raporları açılır, kayıtları değiştirilemez.',
    'Seiten und Berichte lassen sich öffnen, Einträge nicht mehr ändern.',
    'Its pages and reports open, its entries can no longer be changed.',
  ],
  'kp.cm_must_h': [
    'Eksik şartlarla tamamlandı: {n}, {d}',
    'Trotz offener Bedingungen abgeschlossen: {n}, {d}',
    'Completed with conditions not met: {n}, {d}',
  ],
  'kp.cm_warn_h': [
    'Açık uyarılarla tamamlandı: {n}, {d}',
    'Mit offenen Hinweisen abgeschlossen: {n}, {d}',
    'Completed with open warnings: {n}, {d}',
  ],
  'kp.cm_must': ['Sağlanmadı: {m}', 'Nicht erfüllt: {m}', 'Not met: {m}'],
  'kp.cm_warn': ['Açık kaldı: {m}', 'Offen geblieben: {m}', 'Left open: {m}'],
  'kp.cm_reason': ['Gerekçe: {r}', 'Begründung: {r}', 'Reason: {r}'],
  'kp.fu_h': ['Takip edilecekler', 'Noch zu erledigen', 'Still to do'],
  'kp.fu_p': [
    'Kalan iş: {a} · Eksik: {b} · Görev: {c}',
    'Restpunkte: {a} · Mängel: {b} · Aufgaben: {c}',
    'Punch items: {a} · Defects: {b} · Tasks: {c}',
  ],
  'kp.rest_title': ['Kalan işler listesi', 'Restpunkteliste', 'Punch list'],
  'kp.fu_tasks': ['Görevlerim', 'Meine Aufgaben', 'My tasks'],
  'kp.reopen': ['Yeniden aç', 'Wieder öffnen', 'Reopen'],
  'kp.reopen_q': [
    'Proje yeniden açılsın mı? Önceki aşamasına döner ve aktif listelerde görünür.',
    'Projekt wieder öffnen? Es kehrt in seine vorige Phase und in die aktiven Listen zurück.',
    'Reopen the project? It returns to its previous phase and to the active lists.',
  ],
  'kp.notes_save': ['Notları kaydet', 'Notizen speichern', 'Save notes'],
  'kp.saved': ['Kaydedildi.', 'Gespeichert.', 'Saved.'],

  'kp.summary': ['Proje özeti', 'Kurzfassung', 'Project summary'],
  'kp.pdf': ['PDF', 'PDF', 'PDF'],
  'kp.open_proj': ['Projeyi aç', 'Zum Projekt', 'Open project'],
  'kp.open_ro': ['Projeyi görüntüle', 'Projekt ansehen', 'View project'],
  'kp.s_lead_run': ['Bugünkü durum', 'Stand heute', 'As of today'],
  'kp.s_lead_done': ['Tamamlandığı gündeki durum', 'Stand beim Abschluss', 'As completed'],
  'kp.notes_none': ['Not yok.', 'Keine Notizen.', 'No notes.'],
  'kp.s_hint_full': [
    'PDF, müşteriye gösterilecek referans olarak da alınabilir; şirket içi bilgiler o sürümde yer almaz.',
    'Das PDF gibt es auch als Referenzblatt für Kunden, dann ohne interne Angaben.',
    'The PDF also comes as a reference sheet for clients, without internal figures.',
  ],
  'kp.s_hint_lim': [
    'Bütün bilgileri proje müdürü ve yönetim görür.',
    'Alle Angaben sehen Projektleitung und Geschäftsleitung.',
    'The project manager and the management see all details.',
  ],
  'kp.pdf_t': ['Özeti PDF olarak al', 'Kurzfassung als PDF', 'Summary as PDF'],
  'kp.pdf_lang': ['Dil', 'Sprache', 'Language'],
  'kp.pdf_ver': ['Sürüm', 'Ausführung', 'Version'],
  'kp.pdf_v_h': [
    'Referans sürümü müşterilere verilebilir.',
    'Das Referenzblatt darf an Kunden gehen.',
    'The reference sheet may go to clients.',
  ],
  'kp.pdf_v_int': ['Şirket içi', 'Intern', 'Internal'],
  'kp.pdf_v_cv': ['Referans', 'Referenzblatt', 'Reference sheet'],
  'kp.pdf_fin': ['Mali bilgiler de olsun', 'Mit Auftragssumme und Kosten', 'With contract value and costs'],
  'kp.pdf_fin_h': ['Yalnız şirket içi kullanım için.', 'Nur für den internen Gebrauch.', 'For internal use only.'],
  'kp.pdf_open': ['PDF aç', 'PDF öffnen', 'Open PDF'],
};
