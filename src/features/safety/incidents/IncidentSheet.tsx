import { asSeen } from '@/core/asSeen';
import { fmtD } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted, t } from '@/core/texts';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { useSheet } from '@/kit/useSheet';
import { StoredPhotos } from '@/shared/forms/StoredPhotos';
import { openSite } from '@/shell/links/openHref';
import type { SiteHref } from '@/shell/nav/records';
import type { PickedPhoto } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { DeleteRow } from '../DeleteRow';
import type { SafetyHost } from '../host';
import type { HseAction, HseIncident } from '../records';
import { incidentPhoto, paperHref, type SafetySet } from '../requests';
import { projectText, whenText } from '../rules';
import { Actions } from './Actions';
import { addPhotos } from './addPhotos';
import { DayAsk } from './DayAsk';
import { IncidentFacts } from './IncidentFacts';

/** When something was done: an action, or all there was to do. */
type Asked = { incident: HseIncident; action?: HseAction };

type Props = { host: SafetyHost; incident: HseIncident; onClose: () => void };

const find = ({ incidents }: SafetySet, id: number) => incidents.find(each => each.id === id);

/** How an incident or an action stands, with the day on which that was over. */
const endOf = (isOver: boolean, day?: string | null) => (isOver ? (day ?? '').slice(0, 10) : '');

/** Everything that is known of an incident. Here it is closed, and its actions are ticked off. */
export function IncidentSheet({ host, incident, onClose }: Props) {
  const { data: set, lookFor, send, open } = host;
  const { id, code, kind, date, time, area, status, actions, open_actions, photos } = incident;
  const { can_write, can_photo, can_delete } = incident;
  const [asked, ask, answered] = useSheet<Asked>();

  /** What he decides by is the incident as it stood when he pressed. */
  const seen = (shown?: HseIncident) => ({
    shown,
    look: async () => find(await lookFor('incident', id), id),
    tell(_: string, now?: HseIncident) {
      if (!now) return t('Bu kayıt artık yok.');
      const { closed_by, closed_at } = now;
      return closed_by ? wt('hse.closed_by', { n: closed_by, d: fmtD(closed_at) }) : t('Bu arada başkası kaydetti');
    },
  });

  async function askToClose() {
    const isUntold = toNumber(incident.bg_required) > 0 && !incident.bg_reported_on;
    const left = [
      ...(isUntold ? [`${wt('hse.bg')}: ${wt('hse.bg_missing')}`] : []),
      ...(toNumber(open_actions) ? [wt('hse.confirm_close', { n: open_actions })] : []),
    ];
    if (!left.length || (await confirm(code, left.join('\n'), wt('hse.close_inc')))) ask({ incident });
  }

  const finish = (shown: HseIncident, day: string) =>
    decide({
      ...seen(shown),
      find: now => now,
      tell(_, now) {
        // The next press is about the incident as it is by now, unless a colleague has closed it.
        if (now?.status === 'open') ask({ incident: now });
        return seen().tell(_, now);
      },
      wanted: { status: 'closed', closed_at: day || set.today },
      send: () => {
        const force = shown.actions.some(({ done }) => !done) ? 1 : 0;
        return send('inc_status', { id, status: 'closed', force, closed_on: day });
      },
    });

  const reopen = () =>
    asSeen({
      ...seen(incident),
      read: now => ({ end: now && endOf(now.status === 'closed', now.closed_at) }),
      wanted: { end: '' },
      send: () => send('inc_status', { id, status: 'open' }),
    });

  const tick = (shown: HseIncident, action: HseAction, isDone: boolean, day = '') =>
    decide({
      ...seen(shown),
      find: now => now?.actions.find(each => each.id === action.id),
      wanted: { done: isDone, done_at: isDone ? day || set.today : '' },
      send: () => send('act_done', { id: action.id, done: isDone ? 1 : 0, done_on: day }),
    });

  async function sendPhotos(files: PickedPhoto[]) {
    await addPhotos(host, { id, files, before: photos });
    return {};
  }

  async function removePhoto(f: string) {
    if (!(await confirm(wt('hse.photos'), wt('hse.photo_rm_q'), wt('hse.photo_rm'), true))) return;
    await asSeen({
      ...seen(incident),
      read: now => ({ isThere: !!now?.photos.includes(f) }),
      wanted: { isThere: false },
      send: () => send('photo_del', { id, f }),
    });
  }

  async function remove() {
    if (!(await confirm(code, wt('hse.confirm_del', { c: code }), wt('hse.del'), true))) return;
    await decide({
      ...seen(incident),
      find: now => now,
      wanted: null,
      send: () => send('inc_delete', { id }),
    });
    forgetSheets<{ incident?: HseIncident }>(`safety ${set.view.pid}`, sheet => sheet.incident?.id === id);
    onClose();
  }

  /** The page would lie behind the sheet. */
  function go(href: SiteHref) {
    onClose();
    return openSite(href);
  }

  const buttons: (SheetAction | false | undefined)[] = [
    can_write && { label: wt('common.edit'), onPress: () => open({ sheet: 'editIncident', incident }) },
    {
      label: 'PDF',
      icon: 'doc',
      onPress: () => go(paperHref(set.view, `tab=inc&id=${id}`)),
    },
    can_write &&
      (status === 'open'
        ? { label: wt('hse.close_inc'), primary: true, onPress: askToClose }
        : { label: wt('hse.reopen'), primary: true, onPress: reopen }),
  ];
  return (
    <>
      <Sheet
        visible
        title={dotted(code, wt(`hse.kind.${kind}`))}
        sub={dotted(whenText(date, time), projectText(incident), wt(`hse.area.${area}`))}
        onClose={onClose}
        actions={buttons.filter(each => !!each)}
      >
        <IncidentFacts incident={incident} onGo={go} />
        <Actions
          actions={actions}
          today={set.today}
          canTick={({ owner_user_id }) => !!can_write || (!!owner_user_id && owner_user_id === set.me_id)}
          onTick={action => (action.done ? tick(incident, action, false) : ask({ incident, action }))}
        />
        {(photos.length > 0 || can_write || can_photo) && <TrText style={WT.h3}>{wt('hse.photos')}</TrText>}
        <Thumbs
          photos={photos.map(file => ({
            uri: incidentPhoto(id, file),
            onRemove: can_write ? () => removePhoto(file) : undefined,
          }))}
        />
        {(can_write || can_photo) && <StoredPhotos of={`incident ${id}`} path={sendPhotos} />}
        {can_delete && <DeleteRow onPress={remove} />}
      </Sheet>
      {asked && (
        <DayAsk
          title={asked.action ? wt('hse.actions') : code}
          sub={asked.action?.text}
          label={wt(asked.action ? 'hse.when_done' : 'hse.when_closed')}
          today={set.today}
          min={date}
          onPick={day => (asked.action ? tick(asked.incident, asked.action, true, day) : finish(asked.incident, day))}
          onClose={answered}
        />
      )}
    </>
  );
}
