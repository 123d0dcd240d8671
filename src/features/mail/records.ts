import { orBlank, reader } from '@/core/data/reader';
import type { Lang } from '@/core/texts';
import type { SiteHref } from '@/shell/nav/records';

export type MailKind = 'weekly' | 'cert';

type Recipient = { name: string; lang: string; email: string; why: string };

export type MailSending = { at: string; what: string; status_t: string; tone: string; to: string; error?: string };

/** GET `/mail_preview.php?json=1&k=`, with texts in the user's language. */
export type MailPreviewData = {
  kind: MailKind;
  lang: Lang;
  enabled: boolean;
  /** When it goes out next, when the last weekly mail did, and how often the server looks. */
  next_w: string;
  sent_w?: string;
  cron: string;
  rcpt: Recipient[];
  cert_note?: string;
  /** People without an address. */
  no_mail: string[];
  /** Where a test goes, unless the user says otherwise. */
  def_to: string;
  flash?: [kind: string, text: string] | null;
  log: MailSending[];
  subject: string;
  /** The mail as a page. */
  raw: SiteHref;
};

export const readMailPreview = reader<MailPreviewData>({ def_to: orBlank, rcpt: [], no_mail: [], log: [] }, 'kind');

export type TestReply = { ok: boolean; msg: string };
