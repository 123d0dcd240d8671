import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Tabs } from '@/kit/Tabs';
import { replace } from '../links/go';
import { useInbox } from '../nav/inbox';

type Tab = 'chats' | 'tasks' | 'reminders';

/** What waits for the user himself, whatever the project. One tab takes the place of the other: "back" leads out. */
export function InboxTabs({ value }: { value: Tab }) {
  const { me } = useSession();
  const { chats, tasks, rem } = useInbox();
  const all: [Tab, string, number][] = [
    ['chats', t('Sohbetler'), chats],
    ['tasks', t('Görevlerim'), tasks],
    ['reminders', t('Hatırlatıcılar'), rem],
  ];
  return (
    <Tabs
      value={value}
      options={all
        .filter(([tab]) => tab !== 'tasks' || me?.user.role !== 'hse_officer')
        .map(([tab, title, count]) => [tab, title, count || null])}
      onChange={tab => tab !== value && replace({ pathname: `/${tab}` })}
    />
  );
}
