import type { Texts } from './serverTexts';

/** The platform's own pages. */
export const page: Texts = {
  'page.home_t': ['Web platformu', 'Web-Plattform', 'Web platform'],
  'page.home': [
    'Bir projeyi açmak için seçin.',
    'Wählen Sie ein Projekt, um es zu öffnen.',
    'Choose a project to open it.',
  ],
  'page.login_t': ['Oturum kapandı', 'Sitzung beendet', 'Signed out'],
  'page.login': [
    'Devam etmek için uygulamada yeniden giriş yapın.',
    'Melden Sie sich in der App erneut an, um fortzufahren.',
    'Sign in again in the app to continue.',
  ],
  'page.register_t': ['Üye ol', 'Registrieren', 'Sign up'],
  'page.register': [
    'Hesabınızı şirketinizin yöneticisi açar. Adınızı, görevinizi ve çalıştığınız projeyi ona bildirin.\nTaşeron çalışanları için başvuruyu proje müdürü yapar.',
    'Ihr Konto legt der Administrator Ihrer Firma an. Nennen Sie ihm Ihren Namen, Ihre Rolle und Ihr Projekt.\nFür Mitarbeiter von Nachunternehmern beantragt der Projektleiter das Konto.',
    'Your company administrator creates your account. Tell them your name, your role and your project.\nFor subcontractors, the project manager applies for the account.',
  ],
  'page.privacy_t': ['Gizlilik', 'Datenschutz', 'Privacy'],
  'page.privacy': [
    'Uygulama yalnızca proje çalışması için gereken verileri işler: adınızı, görevinizi, kayıtlarınızı ve eklediğiniz fotoğrafları.\nVeriler şirketin sunucusunda durur, reklam için kullanılmaz ve satılmaz.\nHesabınızın silinmesini uygulamadan isteyebilirsiniz.',
    'Die App verarbeitet nur, was die Projektarbeit braucht: Ihren Namen, Ihre Rolle, Ihre Einträge und die Fotos, die Sie hinzufügen.\nDie Daten liegen auf dem Server der Firma. Sie dienen nicht der Werbung und werden nicht verkauft.\nDie Löschung Ihres Kontos können Sie in der App beantragen.',
    'The app only processes what project work needs: your name, your role, your entries and the photos you add.\nThe data is kept on the company server. It is not used for advertising and not sold.\nYou can request the deletion of your account in the app.',
  ],
  'page.support_t': ['Destek', 'Support', 'Support'],
  'page.support': [
    'Şifrenizi şirketinizin yöneticisi sıfırlar.\nBir ekranda sorun mu var? Sayfanın altındaki “Geri bildirim” ile yazın; sayfa ve proje bilgisi kendiliğinden eklenir.',
    'Ihr Passwort setzt der Administrator Ihrer Firma zurück.\nEin Problem auf einem Bildschirm? Schreiben Sie uns über „Feedback“ am Seitenende; Seite und Projekt werden automatisch mitgeschickt.',
    'Your company administrator resets your password.\nA problem on a screen? Write to us with “Feedback” at the foot of the page; the page and project are added automatically.',
  ],
  'page.in_app_t': ['Bu sayfa uygulamada', 'Diese Seite gibt es in der App', 'This page is in the app'],
  'page.in_app': [
    'Uygulamanın menüsünden açabilirsiniz.',
    'Sie öffnen sie über das Menü der App.',
    'Open it from the menu of the app.',
  ],
  'page.report_t': ['İlerleme raporu', 'Fortschrittsbericht', 'Progress report'],
  'page.report': ['Aşamalara göre ilerleme:', 'Fortschritt nach Abschnitten:', 'Progress by stage:'],
  'page.client_t': ['Müşteri portalı', 'Kundenportal', 'Client portal'],
  'page.client': [
    'Projenizin güncel durumu:',
    'Der aktuelle Stand Ihres Projekts:',
    'The current state of your project:',
  ],
  'page.acceptance_t': ['Kabul', 'Abnahme', 'Acceptance'],
  'page.acceptance': [
    'Müşteri ile ortak kabul yapıldı. Listedeki eksikler giderilince kabul tamamlanır.',
    'Die gemeinsame Begehung mit dem Kunden hat stattgefunden. Sind die Mängel der Liste behoben, ist die Abnahme abgeschlossen.',
    'The joint inspection with the client has taken place. Acceptance is complete once the listed defects are fixed.',
  ],
  'page.acceptance_list': ['Eksik listesini indir', 'Mängelliste herunterladen', 'Download list of defects'],
  'page.acceptance_print': ['Sayfayı yazdır', 'Seite drucken', 'Print page'],
  'page.acceptance_form': ['Kabul tutanağı', 'Abnahmeprotokoll', 'Acceptance certificate'],
  'page.acceptance_copy': ['Listeyi metin olarak kaydet', 'Liste als Text speichern', 'Save list as text'],
  'page.acceptance_image': ['İmzayı resim olarak kaydet', 'Unterschrift als Bild speichern', 'Save signature as image'],
  'page.acceptance_pdf': ['Tutanağı PDF olarak al', 'Protokoll als PDF', 'Certificate as PDF'],
  'page.acceptance_ncr': ['Uygunsuzluklar', 'Abweichungen', 'Non-conformances'],
  'page.acceptance_note': ['Not', 'Bemerkung', 'Note'],
  'page.acceptance_sign': ['Müşteri imzası', 'Unterschrift Kunde', 'Client signature'],
};
