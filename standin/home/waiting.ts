import { ordersToApprove } from '../claims/changeOrders';
import { unansweredNotices } from '../claims/notices';
import { followUps } from '../closeout/conditions';
import { openDays } from '../daily/days';
import { addDays, daysBetween, lastWorkday, mondayOf, today, weekOf } from '../days';
import { gapsOf } from '../people/certGaps';
import { memberIn, people, validity } from '../people/people';
import { approvalBy } from '../purchasing/approval';
import { lowestPrice, purchases } from '../purchasing/purchases';
import { receives } from '../purchasing/rights';
import { visible } from '../quality/list';
import { openChecks } from '../quality/open';
import { isLate } from '../quality/records';
import { openHazards } from '../safety/incidents';
import { deliveriesOf, nextLoad } from '../shipping/delivery';
import { shippingHolds } from '../shipping/readiness';
import { isDiaryDue } from '../siteDiary/diary';
import type { Account, State } from '../state';
import { sum } from '../sum';
import type { RoleKey } from '../users/records';
import { englishDays, germanDays, speech } from '../words';

/** `isGeneral` is about no project: it reads the same whichever of his is asked for. */
type Alert = { for: RoleKey[]; t: string; sub?: string; href: string; isGeneral?: boolean };

type Row = Alert & { n: number; bad?: boolean };

const INSPECTORS: RoleKey[] = ['quality_inspector', 'quality_manager'];
const BOSSES: RoleKey[] = ['management', 'admin'];

/** What waits for the people of a project today. */
export function dueOf(state: State, user: Account, pid: number): Row[] {
  const words = speech(user.lang);
  const { say } = words;
  const arriving = deliveriesOf(state, pid).filter(({ eta }) => eta && eta <= today());
  const inShop = openChecks(state, pid).filter(({ area }) => area === 'shop');
  // An inspector's own, in all his projects, as the page lists them.
  const own = visible(state, user)
    .map(({ check }) => check)
    .filter(({ status, assigned_to }) => status === 'open' && assigned_to === user.id);
  const late = own.filter(isLate);
  const orders = purchases(state, pid);
  const expected = orders.filter(row => row.st === 'ord' && row.ord?.eta === today() && receives(user, row));
  const area = expected.every(({ dest }) => dest !== 'shop') ? 'site' : 'shop';
  const unconfirmed = orders.filter(({ st, ord, need }) => st === 'ord' && !ord?.eta && need < today());
  const yesterday = lastWorkday();
  const day = words.date(yesterday);
  const last = weekOf(mondayOf(yesterday));
  const { rest, defect } = followUps(state, pid);
  return [
    {
      for: ['site_manager'],
      n: isDiaryDue(state, pid) ? 1 : 0,
      bad: true,
      t:
        yesterday === addDays(today(), -1)
          ? say('Dünkü şantiye günlüğü eksik', 'Bautagebuch von gestern fehlt', "Yesterday's site diary is missing")
          : say(
              `${day} tarihli şantiye günlüğü eksik`,
              `Bautagebuch vom ${day} fehlt`,
              `Site diary of ${day} is missing`,
            ),
      href: `/diary.php?pid=${pid}&yr=${last.yr}&kw=${last.kw}&d=${yesterday}`,
    },
    {
      for: ['site_manager'],
      n: arriving.length,
      t: say('Beklenen sevkiyat', 'Lieferung erwartet', 'Delivery expected'),
      sub: nextLoad(state, pid, words),
      href: `/sevkiyat.php?pid=${pid}`,
    },
    {
      for: ['site_manager', 'project_manager'],
      n: unansweredNotices(state, pid).length,
      t: say('Yanıtsız engel bildirimi', 'Behinderungsanzeige ohne Antwort', 'Hindrance notice without an answer'),
      href: `/project_reports.php?pid=${pid}#hind`,
    },
    {
      for: ['fabrication_lead'],
      n: inShop.length,
      t: say('Açık denetim', 'Offene Prüfungen', 'Open inspections'),
      href: `/inspections.php?pid=${pid}&area=shop`,
    },
    {
      for: ['project_manager'],
      n: rest + defect,
      t: say('Açık kalan iş', 'Offene Restpunkte', 'Open punch items'),
      href: `/restpunkte.php?pid=${pid}`,
    },
    {
      for: ['purchasing'],
      n: unconfirmed.length,
      bad: true,
      t: say(
        'Sipariş onayı gecikti',
        'Auftragsbestätigung des Lieferanten überfällig',
        'Supplier’s order confirmation overdue',
      ),
      sub: unconfirmed[0]?.title,
      href: `/purchasing.php?pid=${pid}&status=ordered`,
    },
    {
      for: ['purchasing'],
      n: orders.filter(({ st }) => st === 'req').length,
      t: say('Teklif bekleyen talep', 'Anforderungen ohne Angebot', 'Purchase requests without a quote'),
      href: `/purchasing.php?pid=${pid}&status=requested`,
    },
    {
      for: ['purchasing'],
      n: orders.filter(({ st }) => st === 'appr').length,
      t: say('Sipariş verilecek', 'Freigegeben, zu bestellen', 'Approved, to be ordered'),
      href: `/purchasing.php?pid=${pid}&status=approved`,
    },
    {
      for: ['purchasing', 'site_manager', 'fabrication_lead'],
      n: expected.length,
      t: say('Bugün beklenen teslimat', 'Wareneingänge heute erwartet', 'Goods expected today'),
      href: `/gelen_malzemeler.php?pid=${pid}&area=${area}`,
    },
    {
      for: INSPECTORS,
      n: late.length,
      bad: true,
      isGeneral: true,
      t: say('Geciken denetim', 'Überfällige Prüfungen', 'Overdue inspections'),
      href: '/inspections.php?mine=1',
    },
    {
      for: INSPECTORS,
      n: own.filter(check => !late.includes(check) && check.due_on && check.due_on <= today()).length,
      isGeneral: true,
      t: say('Bugün yapılacak denetim', 'Prüfungen für heute', 'Inspections for today'),
      href: '/inspections.php?mine=1',
    },
    {
      for: ['hse_officer'],
      n: openHazards(state, pid).length,
      t: say('Açık güvenlik eksiği', 'Offener Arbeitsschutzmangel', 'Open safety defect'),
      href: `/hse.php?pid=${pid}`,
    },
  ];
}

/** What waits for somebody's yes. */
export function approvalsOf(state: State, user: Account, pid: number): Row[] {
  const { say, figure } = speech(user.lang);
  const quoted = purchases(state, pid).filter(row => approvalBy(state, user, row));
  const all = figure(sum(quoted, lowestPrice));
  const extra = ordersToApprove(state, pid);
  const saved = openDays(state, pid);
  return [
    {
      for: ['project_manager'],
      n: saved.length,
      t: say('Günlük kayıt', 'Tageserfassungen', 'Daily logs'),
      href: `/daily_work.php?pid=${pid}#/hafta/${saved[0]}`,
    },
    {
      for: ['project_manager', ...BOSSES],
      n: quoted.length,
      t: say('Satın alma talebi', 'Anforderungen an den Einkauf', 'Purchase requests'),
      sub: say(`Toplam ${all} €`, `Zusammen ${all} €`, `€${all} in total`),
      href: `/purchasing.php?pid=${pid}&${user.role === 'management' ? 'tab=dep' : 'status=quoted'}`,
    },
    {
      for: BOSSES,
      n: extra.length,
      t: say('Nachtrag', 'Nachträge', 'Change orders'),
      sub: extra[0]?.title,
      href: `/project_reports.php?pid=${pid}`,
    },
  ];
}

/** What people should know. */
export function alertsOf(state: State, { lang }: Account, pid: number): Alert[] {
  const { say } = speech(lang);
  const expiring = gapsOf(state, pid, lang).filter(({ kind }) => kind === 'soon' || kind === 'expired');
  const isNamed = (person: number, code: string) =>
    expiring.some(({ person_id, cert_code }) => person_id === person && cert_code === code);
  /** Certificates that the project doesn't ask for: one line speaks for all. */
  const others = people(state).filter(
    person =>
      memberIn(person, pid) &&
      person.certs.some(cert => validity(cert) === 'soon' && !isNamed(person.person_id, cert.cert_code)),
  );
  const [oldest] = shippingHolds(state, pid);
  return [
    ...expiring.map(({ name = '', cert_name, valid_until }): Alert => {
      const n = daysBetween(today(), valid_until ?? '');
      const when =
        n < 0
          ? say(`süresi ${-n} gün önce doldu`, `seit ${germanDays(-n)} abgelaufen`, `expired ${englishDays(-n)} ago`)
          : n
            ? say(`${n} gün sonra bitiyor`, `läuft in ${germanDays(n)} ab`, `expires in ${englishDays(n)}`)
            : say('bugün bitiyor', 'läuft heute ab', 'expires today');
      return {
        for: ['site_manager', 'project_manager', 'hse_officer'],
        t: `${cert_name}: ${when}`,
        sub: name ?? '',
        isGeneral: true,
        href: `/certs.php?pid=${pid}&f=due`,
      };
    }),
    ...(others.length
      ? [
          {
            for: ['site_manager', 'project_manager', 'hse_officer'] as RoleKey[],
            t: say('Yakında biten belgeler', 'Nachweise laufen bald ab', 'Certificates expire soon'),
            sub: others.map(({ name }) => name).join(', '),
            href: `/certs.php?pid=${pid}&f=due`,
          },
        ]
      : []),
    ...(oldest ? [oldest] : []).map(({ key, created_at, code, label, descr }): Alert => {
      const n = daysBetween(created_at.slice(0, 10), today());
      return {
        for: ['project_manager', 'quality_manager', ...BOSSES],
        t: say(
          `${code} ${n ? `${n} gündür açık` : 'bugün açıldı'}, parça sevk edilemiyor`,
          `${code} seit ${n ? germanDays(n) : 'heute'} offen, Versand gesperrt`,
          `${code} open ${n ? `for ${englishDays(n)}` : 'since today'}, shipping on hold`,
        ),
        sub: `${label} · ${descr}`,
        href: `/ncr.php?pid=${pid}&open=${key}`,
      };
    }),
  ];
}
