import { say } from './dialogs';
import { messageOf } from './messageOf';
import { t } from './texts';

/** For a box or a choice that is stored at once: it says what a button would say when that fails. */
export const attempt = (deed: Promise<unknown>) => deed.catch(error => say(t('İşlem tamamlanamadı'), messageOf(error)));
