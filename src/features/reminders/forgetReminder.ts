import { forgetSheets } from '@/core/session/ownWork';
import type { Editing } from './EditSheet';
import type { Reminder } from './records';

/** What was changed in a reminder that is deleted waits no more, on its project's page or on the user's own. */
export function forgetReminder({ id, pid }: Reminder) {
  for (const name of ['reminders', `reminders ${pid}`]) forgetSheets<Editing>(name, ({ item }) => item?.id === id);
}
