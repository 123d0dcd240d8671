import { Share } from 'react-native';

/** Hands a text to another app of the user's choice, which can also copy it. */
export const shareText = (message: string) => Share.share({ message });
