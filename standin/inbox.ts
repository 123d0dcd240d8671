import type { InboxReply } from '@/shell/nav/records';
import { sideMenu } from './menus';
import { type Actions, projectId } from './protocol';

/** `/api/app_inbox.php`: counts and the side menu. */
export const inbox: Actions = {
  boot({ var: { state, user } }): InboxReply {
    const { chats, tasks, rem, fb_new, fb_admin } = sideMenu(state, user);
    return { chats, tasks: tasks.open, rem: rem ?? 0, fb_new, fb_admin };
  },
  side(c) {
    projectId(c);
    return sideMenu(c.var.state, c.var.user);
  },
};
