import { PixelRatio, useWindowDimensions } from 'react-native';

/**
 * How much larger than usual the phone's letters are: what is measured for a text grows by that, up to a half. A style
 * takes it as it is when the app starts.
 */
export const letterScale = (fontScale = PixelRatio.getFontScale()) => Math.min(1.5, Math.max(1, fontScale));

export const useLetterScale = () => letterScale(useWindowDimensions().fontScale);

/** Above that, texts need a line of their own which otherwise stand side by side. */
export const LARGE_LETTERS = 1.15;
