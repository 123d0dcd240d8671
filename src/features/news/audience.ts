import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { NewsItem, NewsList } from './records';

/** Whom a piece of news is for, on one line. */
export function newsAudienceLabel(item: Pick<NewsItem, 'roles' | 'projects'>, { roles, projects }: NewsList) {
  const roleName = (key: string) => roles.find(role => role.key === key)?.name ?? key;
  const number = (id: number) => projects.find(project => project.id === id)?.no ?? `#${id}`;
  const isLimited = item.projects.length > 0;
  const who = item.roles.map(roleName).join(', ') || wt(isLimited ? 'news.all_roles' : 'news.all');
  return dotted(who, isLimited && wt('news.only_proj', { p: item.projects.map(number).join(', ') }));
}
