import { setReachHandler } from '../server/request';
import { t } from '../texts';
import { openQueue } from './openQueue';

/** The app's one queue. Its file must not be opened twice. */
const queue = openQueue();

export const { state: offline, write, flush, removeItem, retryItem, held, countKept, onSent, setUser } = queue;

setReachHandler(queue.reached);

/** What to tell the user when `write` answers `queued: true`: a text in the language of the moment. */
export const QUEUED_MSG = {
  toString: () => t('Bağlantı yok — kayıt telefona alındı, bağlantı gelince otomatik gönderilecek.'),
};
