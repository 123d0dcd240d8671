import { createContext, type ReactNode, type RefObject, useContext, useEffect, useMemo, useRef, useState } from 'react';
import {
  Dimensions,
  Keyboard,
  type KeyboardEvent,
  type ScrollView,
  type ScrollViewProps,
  type StyleProp,
  TextInput,
  View,
  type ViewStyle,
} from 'react-native';
import { liveStore } from '@/core/liveStore';

type Measurable = Pick<View, 'measure'>;

/** What a text field or a long table asks of the screen or sheet that it stands in. */
export const KbCtx = createContext({
  /** Scrolls the given view, else the focused field, into sight after a delay in milliseconds. */
  reveal: (_delay?: number, _view?: Measurable | null) => {},
  /** Whether the keyboard covers a part of it. */
  kbOpen: false,
  /** How far it is scrolled. */
  scrolled: liveStore(0),
});

export const useKb = () => useContext(KbCtx);

/** The bottom sheet around; false on a page. */
export const SheetCtx = createContext<unknown>(false);

/** A stretch of the window from top to bottom. */
export type Span = { top: number; height: number };

/** By how much a keyboard may grow without a word, when the next field wants letters and not figures. */
const GROWS = 48;

/** How much of a frame lies under the keyboard. */
export function coveredHeight(frame: Span, keyboard: { screenY: number; height: number }, windowHeight: number) {
  const keyboardTop = keyboard.screenY > 0 ? keyboard.screenY : windowHeight - (keyboard.height || 0);
  return Math.max(0, Math.round(frame.top + frame.height - keyboardTop));
}

/** How far to scroll so that a field stands inside the visible band; the top of a tall field comes first. */
export function revealShift(scroll: Span, field: Span) {
  const bandTop = scroll.top + 12;
  const bandEnd = scroll.top + scroll.height - 20;
  const fieldEnd = field.top + field.height;
  if (fieldEnd > bandEnd) return Math.min(fieldEnd - bandEnd, field.top - bandTop);
  return Math.min(0, field.top - bandTop);
}

/** Not with `measureInWindow`: Android counts its heights from below the status bar, the keyboard's from the top. */
const measure = (view: Measurable) =>
  new Promise<Span>(resolve => view.measure((_x, _y, _width, height, _left, top) => resolve({ top, height })));

/** The part of a view that the keyboard covers. The view calls `update` on every layout. */
export function useKeyboardInset(frame: RefObject<View | null>) {
  const [inset, setInset] = useState(0);
  const keyboard = useRef<KeyboardEvent['endCoordinates'] | null>(null);

  async function update() {
    if (!keyboard.current) return setInset(0);
    if (!frame.current) return;
    const span = await measure(frame.current);
    if (!keyboard.current) return;
    const covered = coveredHeight(span, keyboard.current, Dimensions.get('window').height);
    setInset(covered && covered + GROWS);
  }

  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', event => {
      keyboard.current = event.endCoordinates;
      update();
    });
    const hidden = Keyboard.addListener('keyboardDidHide', () => {
      keyboard.current = null;
      update();
    });
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);

  return { inset, update };
}

type ScrollRef = RefObject<ScrollView | null>;

/** `reveal` for a scroll view whose offset the caller keeps in `offset`. */
export function useReveal(scroll: ScrollRef, offset: RefObject<number>) {
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);
  return (delay = 80, view?: Measurable | null) => {
    setTimeout(async () => {
      if (isGone.current) return;
      // Missing in a browser, which brings the field into view by itself.
      const target = view ?? (TextInput.State.currentlyFocusedInput?.() as Measurable | null | undefined);
      const frame = scroll.current?.getNativeScrollRef() as Measurable | null | undefined;
      if (!target || !frame) return;
      const shift = revealShift(await measure(frame), await measure(target));
      if (Math.abs(shift) > 2) scroll.current?.scrollTo({ y: Math.max(0, offset.current + shift), animated: true });
    }, delay);
  };
}

/** For what opens in place, perhaps below the visible part: the view with this reference comes into sight. */
export function useRevealed(isOpen = true) {
  const view = useRef<View>(null);
  const { reveal, kbOpen } = useKb();
  useEffect(() => {
    // A keyboard that is on its way out still covers a part.
    if (isOpen && view.current) reveal(kbOpen ? 350 : 50, view.current);
  }, [isOpen]);
  return view;
}

/**
 * A frame that keeps the focused field in view: `onInset` is for its `KeyboardSafe`, `scrollProps` for the scroll view
 * in it, `kb` for the `KbCtx` around its fields.
 */
export function useKeyboardFrame() {
  const scroll = useRef<ScrollView>(null);
  const offset = useRef(0);
  const reveal = useReveal(scroll, offset);
  const [kbOpen, setKbOpen] = useState(false);
  const [scrolled] = useState(() => liveStore(0));
  return {
    // A new value would have every row looked at, whenever the page is drawn.
    kb: useMemo(() => ({ reveal, kbOpen, scrolled }), [kbOpen]),
    onInset(inset: number) {
      setKbOpen(inset > 0);
      if (inset > 0) reveal(60);
    },
    scrollProps: {
      ref: scroll,
      keyboardShouldPersistTaps: 'handled',
      scrollEventThrottle: 32,
      onScroll(event) {
        offset.current = event.nativeEvent.contentOffset.y;
        scrolled.write(offset.current);
      },
    } satisfies ScrollViewProps & { ref: ScrollRef },
  };
}

type KeyboardSafeProps = { children?: ReactNode; style?: StyleProp<ViewStyle>; onInset?: (inset: number) => void };

/** Fills its parent and keeps its children above the keyboard. */
export function KeyboardSafe({ children, style, onInset }: KeyboardSafeProps) {
  const frame = useRef<View>(null);
  const { inset, update } = useKeyboardInset(frame);
  useEffect(() => {
    onInset?.(inset);
  }, [inset]);
  return (
    <View ref={frame} onLayout={update} style={[{ flex: 1 }, style, { paddingBottom: inset }]}>
      {children}
    </View>
  );
}
