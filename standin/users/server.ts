import type { Pages } from '../protocol';
import { accountChanges, need } from './accountChanges';
import { roleChanges } from './roleChanges';
import { adminData } from './shown';

export const pages: Pages = {
  '/api/users.php': {
    list(c) {
      need(c, 'read');
      return adminData(c);
    },
    ...accountChanges,
    ...roleChanges,
  },
};
