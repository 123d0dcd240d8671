import type { ReactNode } from 'react';
import { t } from '@/core/texts';
import { W } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { CloudDrive } from './records';

/** A step at the provider's; `copy` is carried there. */
type Step = { text: ReactNode; copy?: string | null };

export type Drive = {
  /** What the names of its actions begin with. */
  key: 'gd' | 'od';
  /** Files that are on the server already can be moved there. */
  takesOld?: boolean;
  /** Accounts are of two types. */
  hasTenant?: boolean;
  /** An alternative, which stays folded. */
  isFolded?: boolean;
  texts: (drive: CloudDrive) => DriveTexts;
};

export type DriveTexts = {
  title: string;
  off: string;
  /** What is known of the connected account. */
  detail?: string | null;
  about: string;
  id: string;
  idExample?: string;
  secret: string;
  connect: string;
  disconnect: string;
  steps: Step[];
};

export const Bold = ({ children }: { children: ReactNode }) => (
  <TrText style={{ fontFamily: F.b, color: W.ink }}>{children}</TrText>
);

const To = ({ href, children }: { href: string; children: ReactNode }) => (
  <TrText role="link" onPress={() => openHref(href)} style={{ color: W.indT, textDecorationLine: 'underline' }}>
    {children}
  </TrText>
);

const CONSOLE = 'console.cloud.google.com';

export const googleDrive: Drive = {
  key: 'gd',
  takesOld: true,
  texts: ({ usage, redirect }) => ({
    title: 'Google Drive',
    off: t('Bağlı değil — dosyalar sitede tutuluyor'),
    detail: usage,
    about: t(
      "Parça, saha, denetim ve toplantı fotoğrafları / ekleri bağlı Google Drive hesabındaki TAVIK Platform klasörüne proje proje taşınır; sitede yalnız küçük önizleme kalır. Site Drive'ında yalnız kendi oluşturduğu dosyaları görebilir. Kullanıcılar dosyayı yine site üzerinden açar, Google hesabı gerekmez.",
    ),
    id: t('İstemci kimliği (Client ID)'),
    idExample: '….apps.googleusercontent.com',
    secret: t('İstemci gizli anahtarı'),
    connect: t("Google Drive'a bağlan"),
    disconnect: t('Google Drive bağlantısı kaldırılsın mı?'),
    steps: [
      {
        text: (
          <>
            <To href={`https://${CONSOLE}/projectcreate`}>{CONSOLE}</To>
            {` · ${t('Gmail hesabınızla girin')} · `}
            <Bold>{t('Yeni proje')}</Bold>: “TAVIK Platform”.
          </>
        ),
      },
      {
        text: (
          <>
            <To href={`https://${CONSOLE}/apis/library/drive.googleapis.com`}>Google Drive API</To>
            {' · '}
            <Bold>{t('Etkinleştir')}</Bold>.
          </>
        ),
      },
      {
        text: (
          <>
            <To href={`https://${CONSOLE}/apis/credentials/consent`}>{t('OAuth izin ekranı')}</To>
            {` · ${t("Harici · uygulama adı “TAVIK Platform”, e-posta: Gmail adresiniz · Kaydet. Kapsamlar'a …/auth/drive.file ekleyin. Sonra “Uygulamayı yayınla” deyin (yayınlanmazsa bağlantı 7 günde kopar).")}`}
          </>
        ),
      },
      {
        text: (
          <>
            <To href={`https://${CONSOLE}/apis/credentials`}>{t('Kimlik bilgileri')}</To>
            {` · ${t("Kimlik bilgisi oluştur · OAuth istemci kimliği · tür Web uygulaması · Yetkili yönlendirme URI'si:")}`}
          </>
        ),
        copy: redirect,
      },
      {
        text: t(
          "Çıkan İstemci kimliği ve İstemci gizli anahtarını aşağıya yapıştırın · Kaydet · Google Drive'a bağlan · Gmail ile giriş yapıp izin verin.",
        ),
      },
    ],
  }),
};

export const oneDrive: Drive = {
  key: 'od',
  hasTenant: true,
  isFolded: true,
  texts: ({ connected_at, redirect }) => ({
    title: t('OneDrive (alternatif)'),
    off: t('Bağlı değil'),
    detail: connected_at,
    about: t(
      'Ekler bağlı OneDrive hesabındaki Uygulamalar / TAVIK Platform klasörüne yüklenir; site yalnız bu klasöre erişir. Diğer kullanıcılar dosyayı site üzerinden açar.',
    ),
    id: t('Uygulama (istemci) kimliği'),
    secret: t('Gizli dizi değeri'),
    connect: t("OneDrive'a bağlan"),
    disconnect: t('Bağlantı kaldırılsın mı?'),
    steps: [
      {
        text: (
          <>
            <To href="https://portal.azure.com/#view/Microsoft_AAD_RegisteredApps/ApplicationsListBlade">
              {t('portal.azure.com · Uygulama kayıtları')}
            </To>
            {' · '}
            <Bold>{t('Yeni kayıt')}</Bold> {t('(kendi Microsoft hesabınızla).')}
          </>
        ),
      },
      { text: t('Hesap türü: "Herhangi bir kuruluş dizinindeki hesaplar ve kişisel Microsoft hesapları".') },
      { text: t("Yönlendirme URI'si (Web):"), copy: redirect },
      {
        text: t(
          "Oluşunca Uygulama (istemci) kimliğini aşağıya yapıştırın; Sertifikalar ve gizli diziler · Yeni gizli dizi oluşturup Değer'i yapıştırın.",
        ),
      },
      { text: t("Kaydet · OneDrive'a bağlan · hesabınızla giriş yapıp izin verin.") },
    ],
  }),
};
