import type { Dictionary } from '../format';

export const people: Dictionary = {
  'Açıklama (sayfa)': { tr: 'Açıklama', de: 'Erklärung', en: 'Explanation' },
  'Hesap zaten açılmış': { de: 'Das Konto gibt es schon', en: 'The account exists already' },
  'Şifresi gösterilemedi: kullanıcı yönetiminde yeni bir şifre verin.': {
    de: 'Das Passwort kam hier nicht an: Vergeben Sie in der Benutzerverwaltung ein neues.',
    en: 'Its password didn’t arrive here: set a new one in the user administration.',
  },
  'Belgenin ne zaman verildiğini ya da ne zamana kadar geçerli olduğunu girin.': {
    de: 'Geben Sie an, wann der Nachweis ausgestellt wurde oder bis wann er gilt.',
    en: 'Enter when the certificate was issued, or until when it is valid.',
  },
  'İkinci kez istensin mi?': { de: 'Ein zweites Mal anfordern?', en: 'Request it a second time?' },
  'Bağlantı koptu, belge istenmiş olabilir. Yeniden istensin mi?': {
    de: 'Die Verbindung brach ab. Vielleicht ist der Nachweis schon angefordert. Trotzdem noch einmal anfordern?',
    en: 'The connection broke. The certificate may have been requested already. Request it once more?',
  },
  'Yine de iste': { de: 'Trotzdem anfordern', en: 'Request anyway' },
  '{n} için bu türde bir belge var. Yerine bu mu geçsin?': {
    de: '{n} hat schon einen Nachweis dieser Art. Durch diesen ersetzen?',
    en: '{n} already has a certificate of this type. Replace it with this one?',
  },

  // The server refuses a change
  'Belge türünü seçin.': { de: 'Bitte die Art des Nachweises wählen.', en: 'Please choose the kind of certificate.' },
  'Sorumluyu seçin.': { de: 'Bitte jemanden wählen, der verantwortlich ist.', en: 'Please choose who is responsible.' },
  'Tarih geçmişte olamaz.': {
    de: 'Das Datum darf nicht in der Vergangenheit liegen.',
    en: 'The date cannot be in the past.',
  },
  'Türün adını yazın.': { de: 'Bitte die Art benennen.', en: 'Please name the type.' },
  'Ekip İşçi havuzundan gelir. Kişi ve sertifika bilgisi havuzda tutulur (tüm projelerde aynı kayıt); projeye atama ve alan seçimi "Ekip & sertifikalar" sayfasında yapılır. Burası yalnız görüntüler.':
    {
      de: 'Das Team kommt aus dem Mitarbeiterpool. Personen und Nachweise werden im Pool gepflegt (gleicher Datensatz in allen Projekten); Zuweisung und Bereich unter „Team & Nachweise“. Diese Ansicht ist nur zur Anzeige.',
      en: 'The team comes from the workforce pool. People and certificates are kept in the pool (same record in every project); assignment and area are set under "Team & certificates". This view is read-only.',
    },
  'Havuzdan ata': { de: 'Aus dem Pool zuweisen', en: 'Assign from pool' },
  'Ekip & sertifikalar': { de: 'Team & Nachweise', en: 'Team & certificates' },
  'Ad, meslek ya da sertifika ara…': {
    de: 'Name, Beruf oder Nachweis suchen…',
    en: 'Search name, trade or certificate…',
  },
  'İkisi de': { de: 'Beide', en: 'Both' },
  'Meslek': { de: 'Beruf', en: 'Trade' },
  'İşveren': { de: 'Arbeitgeber', en: 'Employer' },
  'Sertifikalar': { de: 'Nachweise', en: 'Certificates' },
  'Saat (proje)': { de: 'Std. (Projekt)', en: 'Hours (project)' },
  'Atölye {a} · Şantiye {b}': { de: 'Werkstatt {a} · Baustelle {b}', en: 'Shop {a} · Site {b}' },
  'Eksik sertifika şartı': { de: 'Fehlende Anforderung', en: 'Unmet requirement' },
  '{n} şarttan': {
    de: { one: 'von 1 Anforderung', other: 'von {n} Anforderungen' },
    en: { one: 'of 1 requirement', other: 'of {n} requirements' },
  },
  'Süresi biten / yaklaşan': { de: 'Abgelaufen / fällig', en: 'Expired / expiring' },
  '{a} geçmiş · {b} 30 gün içinde': { de: '{a} abgelaufen · {b} in 30 Tagen', en: '{a} expired · {b} within 30 days' },
  'Projedeki saat': { de: 'Stunden im Projekt', en: 'Project hours' },
  'yalnız bugünkü ekip, günlük kayıttan': {
    de: 'nur das heutige Team, aus der Tageserfassung',
    en: 'today’s team only, from the daily log',
  },
  'Henüz kimse atanmadı — ekibi "Havuzdan ata" ile kurun.': {
    de: 'Noch niemand zugewiesen — Team über „Aus dem Pool zuweisen“ aufbauen.',
    en: 'Nobody assigned yet — build the team with "Assign from pool".',
  },
  'Filtreye uyan kişi yok.': { de: 'Keine Person passt zum Filter.', en: 'Nobody matches the filter.' },
  '{a} / {b} kişi': { de: '{a} / {b} Personen', en: '{a} / {b} people' },
  'Mesleği girilmemiş': { de: 'Ohne Beruf', en: 'No trade' },
  'şart, eksik': { de: 'gefordert, fehlt', en: 'required, missing' },
  'İşçi havuzunda aç': { de: 'Im Mitarbeiterpool öffnen', en: 'Open in workforce pool' },
  'Sertifikalar kişinin havuz kaydındadır (tüm projelerde aynı). * = bu projede şart (Kurulum). Düzeltmek için kişinin adına tıklayın (İşçi havuzu) ya da "Ekip & sertifikalar" sayfasını kullanın.':
    {
      de: 'Nachweise gehören zur Person im Pool (in allen Projekten gleich). * = in diesem Projekt gefordert (Einrichtung). Zum Ändern auf den Namen klicken (Mitarbeiterpool) oder „Team & Nachweise“ nutzen.',
      en: 'Certificates belong to the person in the pool (same in every project). * = required in this project (setup). To change, click the name (workforce pool) or use "Team & certificates".',
    },
  'Şartı eksik olanlar': { de: 'Anforderung fehlt', en: 'Requirement missing' },
  'Süresi geçmiş': { de: 'Abgelaufen', en: 'Expired' },
  '30 gün içinde bitiyor': { de: 'Läuft in 30 Tagen ab', en: 'Expires within 30 days' },
  'yenilenmeli': { de: 'erneuern', en: 'renew' },
  '30 gün içinde': { de: 'In 30 Tagen', en: 'Within 30 days' },
  'süresi doluyor': { de: 'läuft ab', en: 'expiring' },
  'Eksik şart': { de: 'Fehlende Anforderung', en: 'Unmet requirement' },
  '{n} kişide eksik': {
    de: { one: 'bei 1 Person', other: 'bei {n} Personen' },
    en: { one: 'missing for 1 person', other: 'missing for {n} people' },
  },
  'Sertifika şartı': { de: 'Anforderungen', en: 'Requirements' },
  '{n} tamam': { de: '{n} erfüllt', en: '{n} met' },
  '{a} kişi × {b} sertifika': { de: 'Personen: {a} · Nachweise: {b}', en: 'People: {a} · certificates: {b}' },
  'Onay işareti = geçerli (altında bitiş tarihi) · sarı = 30 gün içinde bitiyor · kırmızı = süresi geçmiş · kesik kırmızı çarpı = şart ama yok · boş = yok.':
    {
      de: 'Haken = gültig (darunter Ablaufdatum) · gelb = läuft in 30 Tagen ab · rot = abgelaufen · rot gestrichelt mit Kreuz = gefordert, fehlt · leer = nicht vorhanden.',
      en: 'Tick = valid (expiry below) · yellow = expires within 30 days · red = expired · dashed red cross = required but missing · empty = none.',
    },
  'temiz': { de: 'in Ordnung', en: 'all good' },
  '{n} süresi geçmiş': { de: '{n} abgelaufen', en: '{n} expired' },
  'Bu projede henüz sertifika şartı ya da sertifika kaydı yok.': {
    de: 'Für dieses Projekt gibt es noch keine Anforderungen oder Nachweise.',
    en: 'No requirements or certificates in this project yet.',
  },
  'Ad Soyad': { de: 'Name', en: 'Name' },
  'geçerli': { de: 'gültig', en: 'valid' },
  'yakında bitiyor': { de: 'läuft bald ab', en: 'expires soon' },
  'SÜRESİ GEÇMİŞ': { de: 'ABGELAUFEN', en: 'EXPIRED' },
  'EKSİK (şart)': { de: 'FEHLT (gefordert)', en: 'MISSING (required)' },
  'Şart durumu (var / gerekli)': { de: 'Anforderung (vorhanden / nötig)', en: 'Requirement (have / needed)' },
  'Bu alanda herkeste olmalı': { de: 'Alle in diesem Bereich', en: 'Everyone in this area' },
  'En az {n} kişide olmalı': {
    de: { one: 'Mindestens 1 Person', other: 'Mindestens {n} Personen' },
    en: { one: 'At least 1 person', other: 'At least {n} people' },
  },
  'İşçiler': { de: 'Mitarbeiter', en: 'Workers' },
  'Birkaç kişi için iste': { de: 'Für mehrere anfordern', en: 'Request for several' },
  'Alabilecek kişiler: {n}': { de: 'Infrage kommen: {n}', en: 'Could get it: {n}' },
  '{a} ekibinde de kalır': { de: 'Bleibt auch im Bereich {a}', en: 'Also stays in the area {a}' },
  '{a} ekibinden ayrılır': { de: 'Fehlt dann im Bereich {a}', en: 'Leaves the area {a}' },
};
