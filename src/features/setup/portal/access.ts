import { fmtDT } from '@/core/dates';
import type { ClientPortalConfig } from './records';

/** A new link as the user fills it in. */
export const NEW_LINK = { lang: 'de', label: '', expires_on: '', salutation: '' };

export type LinkDraft = typeof NEW_LINK;

export type PortalSettings = ReturnType<typeof settingsOf>;

/** The settings to edit. Contact details that are the project manager's stay empty, so that they follow him. */
export function settingsOf({ note, end, contact, pm, ...config }: ClientPortalConfig = {}) {
  const own = (value: string | null | undefined, manager: string | null | undefined) =>
    value && value !== manager ? value : '';
  return {
    note: note || '',
    end: end || '',
    contact: contact !== false,
    contact_name: own(config.contact_name, pm?.name),
    contact_phone: own(config.contact_phone, pm?.phone),
    contact_mail: own(config.contact_mail, pm?.mail),
  };
}

/** "05.03.2030 14:07", or the day alone. */
export const stampText = (time: string | null | undefined) => fmtDT(time).trim();

/** Opens a new mail without a recipient. */
export const mailAddress = ({ s, b }: { s: string; b: string }) =>
  `mailto:?subject=${encodeURIComponent(s)}&body=${encodeURIComponent(b)}`;
