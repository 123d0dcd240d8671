import { fmtDT } from '@/core/dates';
import type { ClientPortalConfig } from './records';

/** A new link as the user fills it in. */
export const NEW_LINK = { lang: 'de', label: '', expires_on: '', salutation: '' };

export type LinkDraft = typeof NEW_LINK;

export type PortalSettings = ReturnType<typeof settingsOf>;

/** The settings to edit. Empty contact details follow the project manager; others stay, also where they are his by now. */
export const settingsOf = (config: ClientPortalConfig = {}) => ({
  note: config.note || '',
  end: config.end || '',
  contact: config.contact !== false,
  contact_name: config.contact_name || '',
  contact_phone: config.contact_phone || '',
  contact_mail: config.contact_mail || '',
});

/** "05.03.2030 14:07", or the day alone. */
export const stampText = (time: string | null | undefined) => fmtDT(time).trim();

/** Opens a new mail without a recipient. */
export const mailAddress = ({ s, b }: { s: string; b: string }) =>
  `mailto:?subject=${encodeURIComponent(s)}&body=${encodeURIComponent(b)}`;
