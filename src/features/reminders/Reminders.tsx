import { useHere } from '@/shell/nav/route';
import { MyReminders } from './MyReminders';
import { ProjectReminders } from './ProjectReminders';

/** What the app reminds people of: everybody's own, or those of a project. */
export default function Reminders() {
  const { pid, params } = useHere();
  return pid > 0 ? (
    <ProjectReminders key={pid} pid={pid} first={params.id ?? ''} />
  ) : (
    <MyReminders highlighted={Number(params.occ) || 0} />
  );
}
