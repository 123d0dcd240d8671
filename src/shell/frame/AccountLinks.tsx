import { Pressable, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { confirm, say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { BASE } from '@/core/server/site';
import { LANGS, t } from '@/core/texts';
import { openAddress } from '@/platform/links';
import { TrText } from '@/ui/TrText';
import { C, F, LINK_MARGIN } from '@/ui/theme';
import { useLangSwitch } from '../nav/useLangSwitch';

/** Language, privacy, support and the way out: stands under the content of several screens. */
export const AccountLinks = ({ noLang }: { noLang?: boolean }) => (
  <View style={styles.links}>
    {!noLang && <LangPick />}
    <View style={styles.row}>
      <PageLinks />
      <Link look={styles.red} text={t('Hesabımı sil')} onPress={requestDeletion} />
    </View>
  </View>
);

type Light = { /** In white, for a dark ground. */ light?: boolean };

export const PageLinks = ({ light }: Light) => (
  <>
    <Link look={light && styles.pale} text={t('Gizlilik')} onPress={() => openPage('/gizlilik.php')} />
    <Link look={light && styles.pale} text={t('Destek')} onPress={() => openPage('/destek.php')} />
  </>
);

export function LangPick({ light }: Light) {
  const { lang, pending, choose } = useLangSwitch();
  return (
    <View role="radiogroup" aria-label={t('Dil')} style={[styles.row, light && styles.middle]}>
      <TrText style={[styles.word, light && styles.white]}>{t('Dil')}</TrText>
      {LANGS.map(([code, name]) => {
        const isOn = code === lang;
        return (
          <Pressable key={code} role="radio" aria-checked={isOn} hitSlop={LINK_MARGIN} onPress={() => choose(code)}>
            <TrText
              style={[
                isOn ? styles.current : styles.link,
                light && styles.white,
                pending && pending !== code && !isOn && styles.dim,
              ]}
            >
              {name}
            </TrText>
          </Pressable>
        );
      })}
    </View>
  );
}

async function openPage(path: string) {
  const url = BASE + path;
  await openAddress(url).catch(() => say(t('Açılamadı'), url));
}

/** Only a request: an administrator deletes the account. */
async function requestDeletion() {
  const isSure = await confirm(
    t('Hesabınızı silmek istiyor musunuz?'),
    t(
      'Talebiniz yöneticiye gider; hesabınız ve kişisel bilgileriniz en geç 30 gün içinde silinir. Proje kayıtlarındaki girdileriniz şirket kaydı olarak anonim kalır.',
    ),
    t('Silme talebi gönder'),
    true,
  );
  if (!isSure) return;
  try {
    await api('/api/app.php?a=delete_request', { reason: 'app' });
    say(t('Talep alındı'), t('Hesap silme talebiniz yöneticiye iletildi. Sonuç e-posta ile bildirilecek.'));
  } catch (error) {
    say(t('Gönderilemedi'), messageOf(error));
  }
}

type LinkProps = { text: string; look?: StyleProp<TextStyle>; onPress: () => void };

const Link = ({ text, look, onPress }: LinkProps) => (
  <Pressable role="link" hitSlop={LINK_MARGIN} onPress={onPress}>
    <TrText style={[styles.link, look]}>{text}</TrText>
  </Pressable>
);

const word = { fontFamily: F.m, fontSize: 13, lineHeight: 18, color: C.mut } as const;

const styles = StyleSheet.create({
  links: { gap: 16, paddingVertical: 16 },
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 18, rowGap: 16 },
  word,
  link: { ...word, textDecorationLine: 'underline' },
  current: { ...word, fontFamily: F.b, color: C.indT },
  red: { color: C.red },
  middle: { justifyContent: 'center' },
  white: { color: C.onInd },
  pale: { color: C.onInd, opacity: 0.8 },
  dim: { opacity: 0.5 },
});
