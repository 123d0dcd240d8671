import * as Sharing from 'expo-sharing';

export type ShareOptions = { type: string; title: string; uti?: string };

export const canShare = () => Sharing.isAvailableAsync();

/** Hands a file to another app of the user's choice; done when the share sheet has closed. */
export const shareFile = (uri: string, { type, title, uti }: ShareOptions) =>
  Sharing.shareAsync(uri, { mimeType: type || undefined, dialogTitle: title, UTI: uti });
