import { type ReactNode, useCallback, useContext, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { messageOf } from '@/core/messageOf';
import { t } from '@/core/texts';
import { edited } from '@/core/useDraft';
import { KbCtx, KeyboardSafe, SheetCtx, useKeyboardFrame } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { DoneCtx } from '@/ui/useBusyPress';
import { closeIn } from '@/ui/useOnlyOneOpen';
import { Button, type ButtonKind } from './Button';
import { openSheets } from './openSheets';
import { W, WT } from './tables';
import { WIcon, type WIconName } from './WIcon';

export type SheetAction = {
  label: string;
  /** A failure shows inside the sheet. The sheet stays open until the caller hides it. */
  onPress: () => unknown;
  primary?: boolean;
  kind?: ButtonKind;
  icon?: WIconName;
  disabled?: boolean;
};

type Props = {
  visible: boolean;
  title?: string;
  sub?: string;
  /** The user wants out; what was typed belongs to the caller, who hides the sheet or asks first (`useLeaveGuard`). */
  onClose: () => void;
  /** What isn't offered just now may stand there as false: `isAdmin && { label, onPress }`. */
  actions?: readonly (SheetAction | false | null | undefined | '')[];
  children?: ReactNode;
  /** Off for a body that holds a list with a scroll view of its own. */
  scroll?: boolean;
  /** Stays in view under the body. */
  foot?: ReactNode;
};

/** Drawn only while it is shown: in a browser, the layer drawn last lies on top. */
export const Sheet = ({ visible, ...props }: Props) => (visible ? <OpenSheet {...props} /> : null);

function OpenSheet({
  title,
  sub,
  onClose,
  actions: offered = [],
  children,
  scroll = true,
  foot,
}: Omit<Props, 'visible'>) {
  const actions = offered.filter(action => !!action);
  const [error, setError] = useState('');
  const forgetError = useCallback(() => setError(''), []);
  useEffect(() => edited.watch(forgetError), [forgetError]);
  const { kb, onInset, scrollProps } = useKeyboardFrame();
  const isOpen = useOpen();
  const insets = useContext(SafeAreaInsetsContext);
  const maxHeight = useWindowDimensions().height * 0.92 - (insets?.top ?? 0);

  function close() {
    setError('');
    onClose();
  }

  function run(action: SheetAction) {
    setError('');
    function fail(failure: unknown) {
      // The sheet was closed meanwhile: the button tells the failure in its dialog.
      if (!isOpen.current) throw failure;
      setError(messageOf(failure));
      setTimeout(() => scrollProps.ref.current?.scrollToEnd({ animated: true }), 50);
    }
    try {
      const result = action.onPress();
      if (!(result instanceof Promise)) return undefined;
      return result.catch(async failure => {
        // What was loaded just before may be about to close the sheet.
        if (isOpen.current) await new Promise(resolve => setTimeout(resolve, 0));
        fail(failure);
      });
    } catch (failure) {
      return fail(failure);
    }
  }

  const content = (
    <>
      <DoneCtx value={forgetError}>{children}</DoneCtx>
      {!!error && (
        <TrText role="alert" style={[WT.note, styles.error]}>
          {error}
        </TrText>
      )}
    </>
  );

  return (
    <Modal
      transparent
      animationType="slide"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={() => closeIn(isOpen) || close()}
      aria-label={title}
    >
      <KeyboardSafe style={styles.layer} onInset={onInset}>
        <View style={[styles.sheet, { maxHeight }]}>
          <View style={styles.head}>
            <View style={styles.titles}>
              <TrText style={styles.title}>{title}</TrText>
              {!!sub && <TrText style={styles.sub}>{sub}</TrText>}
            </View>
            <Pressable role="button" aria-label={t('Kapat')} hitSlop={8} onPress={close} style={styles.close}>
              <WIcon name="x" size={20} color={W.onInd} />
            </Pressable>
          </View>
          <SheetCtx value={isOpen}>
            <KbCtx value={kb}>
              {scroll ? (
                <ScrollView {...scrollProps} style={styles.body} contentContainerStyle={styles.content}>
                  {content}
                </ScrollView>
              ) : (
                <View style={[styles.body, styles.content]}>{content}</View>
              )}
            </KbCtx>
          </SheetCtx>
          {foot && <View style={styles.foot}>{foot}</View>}
          {actions.length > 0 && (
            <View style={styles.actions}>
              {actions.map((action, i) => (
                <Button
                  // Not the label: it may change while its action runs, and a fresh button could be pressed again.
                  key={i}
                  title={action.label}
                  icon={action.icon}
                  kind={action.primary ? 'pri' : action.kind}
                  disabled={action.disabled}
                  onPress={() => run(action)}
                />
              ))}
            </View>
          )}
          {!kb.kbOpen && <View style={[{ height: insets?.bottom }, actions.length > 0 && styles.quiet]} />}
        </View>
        <Pressable aria-label={t('Kapat')} tabIndex={-1} onPress={close} style={styles.above} />
      </KeyboardSafe>
    </Modal>
  );
}

/** Counts the sheet among the open ones. The reference says whether it still is, from the moment it is drawn no more. */
function useOpen() {
  const isOpen = useRef(false);
  useLayoutEffect(() => {
    openSheets.open += 1;
    isOpen.current = true;
    return () => {
      openSheets.open -= 1;
      openSheets.closedAt = Date.now();
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}

const styles = StyleSheet.create({
  // From the bottom up, so that the keys and the screen reader come to the sheet before the empty area above it.
  layer: { flexDirection: 'column-reverse', backgroundColor: W.scrim },
  above: { flex: 1, minHeight: 8 },
  sheet: {
    flexShrink: 1,
    overflow: 'hidden',
    borderTopLeftRadius: W.r.frame,
    borderTopRightRadius: W.r.frame,
    backgroundColor: W.pan,
  },
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: 16, paddingRight: 4, backgroundColor: W.ind },
  titles: { flex: 1, gap: 1, paddingVertical: 10, paddingRight: 8 },
  title: face(F.cb, 19, 23, W.onInd),
  sub: face(F.r, 13, 18, W.onInd2),
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  body: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 12, padding: 16 },
  error: { color: W.red },
  foot: { paddingHorizontal: 16, paddingVertical: 10, borderTopWidth: 1, borderTopColor: W.ln2 },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
    backgroundColor: W.quiet,
  },
  quiet: { backgroundColor: W.quiet },
});
