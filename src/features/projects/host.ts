import { asSeen } from '@/core/asSeen';
import type { PageHost } from '@/core/data/host';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { postFiles } from '@/shared/forms/postFiles';
import { parseHref } from '@/shell/links/resolve';
import type { SiteHref } from '@/shell/nav/records';
import {
  type HeldClosing,
  type OpenItem,
  type ProjectActionReply,
  type ProjectEdit,
  type ProjectListData,
  readOpenItems,
  readProjectAction,
} from './records';

export const PROJECTS = '/api/home.php?a=projects';

/** What rows and sheets get from the list that they belong to. */
export type ProjectsHost = PageHost<ProjectListData, ProjectActionReply> & {
  /** Opens the project's data. */
  openEditor: (project: ProjectEdit) => void;
  askDeletion: (request: Deletion) => void;
  /** Takes the reply to a change. */
  after: (reply: ProjectActionReply) => void;
};

export type Deletion = {
  /** For good, not into the trash. */
  purge: boolean;
  /** `no` is what the user types. */
  project: { id: number; name: string; no: string };
};

export type ListTab = 'active' | 'done' | 'archive' | 'serial' | 'trash';

export type Notice = { kind: 'alert' | 'note'; text: string };

type Fields = Record<string, string | number | null | undefined>;

/** Sends a change. Fields without a value stay out. */
export const post = (fields: Fields): Promise<ProjectActionReply> =>
  postFiles(PROJECTS, fields).then(readProjectAction);

/** What speaks against completing a project by now. */
export const loadOpenItems = async (pid: number): Promise<OpenItem[]> =>
  readOpenItems(await api(`/api/qual.php?a=close_check&pid=${pid}`)).items;

/** Takes a project out of the tab where the user sees it, once, and only while it stands there. */
export async function takeOut(
  { data: list, look, send }: ProjectsHost,
  tab: 'active' | 'done' | 'archive' | 'trash',
  { action, ...change }: { action: string; id: number; back?: string } & Fields,
): Promise<ProjectActionReply> {
  const has = (rows: { id: number }[]) => rows.some(({ id }) => id === change.id);
  const reply = await asSeen({
    shown: list,
    look,
    read: now => ({ isThere: has(now[tab]), isInTrash: has(now.trash) }),
    wanted: { isThere: false, isInTrash: false },
    send: () => send(action, change),
  });
  return reply ?? { go: change.back };
}

type Next = { held: HeldClosing } | { open: SiteHref } | { tab: ListTab; notice: Notice | null };

/** Where a reply leads: to the question why, to the new project, or to a tab of the list. */
export function nextOf({ closeblock, new_id, go = '', flash = '', bk = '' }: ProjectActionReply): Next {
  if (closeblock) return { held: closeblock };
  if (new_id && /project_setup|project\.php/.test(go)) return { open: go };
  const tab = (['done', 'trash', 'archive'] as const).find(each => each === parseHref(go).q.tab) ?? 'active';
  return { tab, notice: noticeOf(flash, bk) };
}

const NOTES: Record<string, () => string> = {
  trashed: () => t('Proje çöp kutusuna taşındı. Buradan geri getirebilirsiniz.'),
  restored: () => t('Proje geri getirildi.'),
  saved: () => t('Kaydedildi.'),
  completed: () =>
    t('Proje tamamlandı olarak işaretlendi — aktif listelerden çıktı, "Tamamlanan" sekmesinde salt okunur duruyor.'),
  reopened: () => t('Proje yeniden açıldı.'),
  unarchived: () => t('Proje arşivden çıkarıldı.'),
};

function noticeOf(flash: string, backup: string): Notice | null {
  if (flash === 'purged') {
    const f = `tavik-state/deleted-projects/${backup}`;
    return { kind: 'alert', text: t('Proje kalıcı olarak silindi. Silmeden önce alınan yedek: {f}', { f }) };
  }
  const text = NOTES[flash]?.();
  return text ? { kind: 'note', text } : null;
}
