import { useEffect, useRef, useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  Pressable,
  ScrollView,
  StatusBar,
  StyleSheet,
  type TextInput,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { say } from '@/core/dialogs';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { clearList } from '@/platform/push';
import { Icon } from '@/ui/Icon';
import { KeyboardSafe } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { F, LINK_MARGIN } from '@/ui/theme';
import { forgetDocuments } from '../links/handOver';
import { openSite } from '../links/openHref';
import { Langs } from './Langs';
import { LoginField } from './LoginField';
import { INK } from './loginColors';
import { loginLayout } from './loginLayout';
import { useLogin } from './useLogin';

export default function Login() {
  const { expired } = useSession();
  const { username, setUsername, password, setPassword, isComplete, isBusy, error, submit } = useLogin();
  const [isPasswordShown, setPasswordShown] = useState(false);
  const [cardHeight, setCardHeight] = useState(420);
  const passwordField = useRef<TextInput>(null);
  const scroll = useRef<ScrollView>(null);
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const { isNarrow, background, workers, card, caption } = loginLayout(window, insets.top);
  const height = Math.max(window.height, card.marginTop + cardHeight + 40 + insets.bottom, background.height);

  useEffect(() => {
    // The next user finds nothing of the last one.
    forgetDocuments().catch(() => {});
    clearList().catch(() => {});
  }, []);

  const showEnd = (inset: number) => {
    if (inset > 0) setTimeout(() => scroll.current?.scrollToEnd({ animated: true }), 60);
  };

  const explainForgotten = () =>
    say(
      t('Şifremi unuttum'),
      t(
        'Şifrenizi şirket yöneticiniz sıfırlar. Yöneticinize ya da destek sayfasına başvurun; yeni şifreyle ilk girişte şifrenizi değiştirirsiniz.',
      ),
    );

  return (
    <KeyboardSafe style={styles.screen} onInset={showEnd}>
      <StatusBar barStyle="light-content" />
      <ScrollView
        ref={scroll}
        bounces={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ height }}
      >
        <Decoration source={require('@/../assets/login-bg.webp')} place={background} />
        {caption && <TrText style={[styles.placed, styles.caption, caption]}>Tavik Group</TrText>}
        <View
          style={[styles.card, card]}
          onLayout={event => {
            const measured = event.nativeEvent.layout.height;
            if (Math.abs(measured - cardHeight) > 2) setCardHeight(measured);
          }}
        >
          <Image
            source={require('@/../assets/logo.png')}
            style={isNarrow ? styles.logo : styles.logoWide}
            aria-label="TAVIK Group"
          />
          <TrText style={styles.about}>{t('Proje yönetimi · Genel proje takip sistemi')}</TrText>
          {expired && <TrText style={styles.error}>{t('Oturum kapandı — yeniden giriş yapın.')}</TrText>}
          <LoginField
            label={t('Kullanıcı adı')}
            value={username}
            onChangeText={setUsername}
            autoComplete="username"
            returnKeyType="next"
            submitBehavior="submit"
            onSubmitEditing={() => passwordField.current?.focus()}
          />
          <LoginField
            ref={passwordField}
            label={t('Şifre')}
            value={password}
            onChangeText={setPassword}
            autoComplete="current-password"
            secureTextEntry={!isPasswordShown}
            returnKeyType="go"
            onSubmitEditing={submit}
            right={
              <Pressable
                role="button"
                aria-label={isPasswordShown ? t('Şifreyi gizle') : t('Şifreyi göster')}
                onPress={() => setPasswordShown(!isPasswordShown)}
                style={styles.eye}
              >
                <Icon name={isPasswordShown ? 'eye-off' : 'eye'} color={INK.muted} />
              </Pressable>
            }
          />
          <TrText aria-live="polite" style={error ? styles.error : styles.silent}>
            {error}
          </TrText>
          <Pressable
            role="button"
            disabled={!isComplete || isBusy}
            aria-busy={isBusy}
            onPress={submit}
            style={({ pressed }) => [styles.submit, !isComplete && styles.faded, pressed && styles.pressed]}
          >
            <TrText style={styles.submitText}>{isBusy ? t('Giriş yapılıyor…') : t('Giriş yap')}</TrText>
          </Pressable>
          <View style={styles.row}>
            <Link text={t('Şifremi unuttum')} onPress={explainForgotten} />
            <Langs />
          </View>
          <View style={[styles.row, styles.foot]}>
            <Link text={t('Hesabınız yok mu? Üye olun')} onPress={() => openSite('/register.php')} />
            <View style={styles.small}>
              <Link isSmall text={t('Gizlilik')} onPress={() => openSite('/gizlilik.php')} />
              <Link isSmall text={t('Destek')} onPress={() => openSite('/destek.php')} />
            </View>
          </View>
        </View>
        <Decoration source={require('@/../assets/workers.webp')} place={workers} />
      </ScrollView>
    </KeyboardSafe>
  );
}

type DecorationProps = {
  source: ImageSourcePropType;
  place: { left: number; top: number; width: number; height: number };
};

/** A picture that takes no touches and that screen readers pass over. */
const Decoration = ({ source, place }: DecorationProps) => (
  <View aria-hidden style={[styles.placed, styles.untouched, place]}>
    <Image source={source} style={{ width: place.width, height: place.height }} />
  </View>
);

function Link({ text, isSmall, onPress }: { text: string; isSmall?: boolean; onPress: () => void }) {
  return (
    <Pressable role="link" hitSlop={LINK_MARGIN} onPress={onPress} style={styles.linkBox}>
      <TrText style={[styles.link, isSmall && styles.smallLink]}>{text}</TrText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: INK.screen },
  placed: { position: 'absolute' },
  untouched: { pointerEvents: 'none' },
  // Takes no room, but stands: a screen reader only announces what changes.
  silent: { position: 'absolute' },
  caption: { fontFamily: F.cb, letterSpacing: 1.8, color: 'rgba(236,234,228,0.6)', pointerEvents: 'none' },
  card: {
    alignSelf: 'center',
    gap: 12,
    borderRadius: 6,
    backgroundColor: INK.paper,
    boxShadow: '0 18px 50px rgba(0,0,0,0.5)',
  },
  logo: { width: 92, height: (92 * 230) / 238, alignSelf: 'center' },
  logoWide: { width: 112, height: (112 * 230) / 238, alignSelf: 'center' },
  about: { fontFamily: F.r, fontSize: 14, lineHeight: 19, color: INK.muted, textAlign: 'center' },
  error: { fontFamily: F.m, fontSize: 14, lineHeight: 19, color: INK.error },
  eye: { width: 48, height: 46, alignItems: 'center', justifyContent: 'center' },
  submit: { height: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 4, backgroundColor: INK.button },
  faded: { opacity: 0.75 },
  pressed: { backgroundColor: '#000' },
  submitText: { fontFamily: F.cb, fontSize: 16, letterSpacing: 1, color: INK.paper, textTransform: 'uppercase' },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  foot: { paddingTop: 12, borderTopWidth: 1, borderTopColor: INK.line },
  small: { flexDirection: 'row', gap: 16 },
  linkBox: { flexShrink: 1 },
  link: { fontFamily: F.m, fontSize: 14, lineHeight: 20, color: INK.ink, textDecorationLine: 'underline' },
  smallLink: { fontSize: 13, color: INK.muted },
});
