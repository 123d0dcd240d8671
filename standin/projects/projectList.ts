import type { ProjectEdit, ProjectListData, ProjectListRow } from '@/features/projects/records';
import { customers } from '../customers/customers';
import { finances } from '../finance/finances';
import { seesMoney } from '../finance/rights';
import { mayOpen } from '../serial/boot';
import { workshopOf } from '../serial/places';
import { allSeries } from '../serial/series';
import type { Account, State } from '../state';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import type { RoleKey } from '../users/records';
import { mayWrite, roleIn } from '../users/rights';
import { roleOf } from '../users/roles';
import { englishDays, germanDays, type Speech, speech, type Words } from '../words';
import { filesOf, type ProjectFile, QUOTES } from './office';
import { PHASES, progressOf } from './progress';

const MANAGERS: RoleKey[] = ['admin', 'management', 'project_manager'];

/** Whoever has been given a level to read reads like a manager, and manages nothing. */
export function isManager(user: Account, section = 'projects') {
  const role = roleIn(user, section);
  return MANAGERS.includes(role) && (role === roleOf(user) || mayWrite(user, section));
}

/** May open what is completed and take out what is archived. */
export const isBoss = (user: Account) => ['admin', 'management'].includes(roleIn(user, 'projects'));

/** Those that he may open, wherever they stand. */
export const ownFiles = (state: State, user: Account) =>
  filesOf(state).filter(({ entry }) => user.all || user.projects.includes(entry.id));

const TYPES: Record<string, Words> = {
  celik: ['Çelik konstrüksiyon', 'Stahlbau', 'Structural steel'],
  boru: ['Borulama', 'Rohrleitungsbau', 'Piping'],
  tank: ['Tank', 'Behälterbau', 'Tanks'],
};

const NOTHING: Words = ['', '', ''];

/** What the forms of a project offer. */
const choicesOf = (state: State) => ({
  clients: customers(state)
    .filter(({ archived }) => !archived)
    .map(({ name }) => name)
    .sort(),
  users: state.users.flatMap(({ name, status }) => (status ? [] : name)),
  quotes: QUOTES,
});

export function projectList(state: State, user: Account): ProjectListData {
  const words = speech(user.lang);
  const { say, figure, percent, date } = words;
  const canManage = isManager(user);
  const files = ownFiles(state, user);
  const own = files.filter(({ archived_on, deleted }) => !archived_on && !deleted);
  const typeOf = ({ tur }: ProjectFile) => say(...(TYPES[tur] ?? NOTHING));
  const phaseOf = (phase: string) => say(...(PHASES.find(([code]) => code === phase)?.[1] ?? NOTHING));
  const priceOf = (id: number) => {
    const { contract } = finances(state, id);
    return seesMoney(user) && contract ? `${figure(contract)} €` : undefined;
  };
  const common = ({ entry, client, location }: ProjectFile) => ({
    id: entry.id,
    no: entry.number,
    name: entry.name,
    sub: [client, location].filter(Boolean).join(' · '),
    href: `/project_overview.php?pid=${entry.id}`,
    confirm_no: entry.number,
  });

  return {
    active: own
      .filter(({ entry }) => !entry.completed)
      .map(file => ({
        ...common(file),
        ...standing(state, words, file.entry.id),
        type: typeOf(file),
        tur: file.tur,
        phase: phaseOf(file.entry.phase),
        can_edit: canManage,
        edit: editOf(state, file, seesMoney(user)),
        can_del: canManage,
      })),
    done: own
      .filter(({ entry }) => entry.completed)
      .map(file => {
        const { pct } = progressOf(state, file.entry.id);
        return {
          ...common(file),
          type: typeOf(file),
          tur: file.tur,
          completed: `${phaseOf('tamamlandi')} ${date(file.completed_on ?? '')}`,
          price: priceOf(file.entry.id),
          prog: { pct, txt: percent(pct) },
          can_life: isBoss(user),
        };
      }),
    archive: (canManage ? files : []).flatMap(file =>
      file.archived_on && !file.deleted
        ? {
            ...common(file),
            phase: phaseOf(file.entry.phase),
            archived: date(file.archived_on),
            can_arch: isBoss(user),
            can_del: isBoss(user),
          }
        : [],
    ),
    trash: (canManage ? files : []).flatMap(({ entry: { id, name, number }, deleted }) =>
      deleted ? { id, name, no: number, at: date(deleted.at), by: deleted.by, confirm_no: number } : [],
    ),
    serial: canManage ? serial(state, user, words) : null,
    turs: Object.entries(TYPES).map(([key, name]) => [key, say(...name)]),
    L: {
      tur_all: say('Tüm proje türleri', 'Alle Projektarten', 'All project types'),
      tur_none: say('Bu türde proje yok.', 'Keine Projekte dieser Art.', 'No projects of this type.'),
      tur: say('Proje türü', 'Projektart', 'Project type'),
      scope_hint: say(
        'Kapsam (atölye, şantiye) kurulumda seçilir.',
        'Der Umfang (Werkstatt, Baustelle) wird in der Einrichtung gewählt.',
        'The scope (shop, site) is chosen in the setup.',
      ),
    },
    pdf: canManage,
    can_manage: canManage,
    admin: roleOf(user) === 'admin',
    ...(canManage ? choicesOf(state) : { clients: [], users: [], quotes: [] }),
    phases: PHASES.map(([code, name]) => [code, say(...name)]),
    price_new: seesMoney(user),
  };
}

const editOf = (state: State, { entry, ...file }: ProjectFile, price_edit: boolean): ProjectEdit => ({
  id: entry.id,
  name: entry.name,
  number: entry.number,
  phase: entry.phase,
  location: file.location,
  company: file.company,
  pm_name: file.pm_name,
  site_chief_name: file.site_chief_name,
  shop_chief_name: file.shop_chief_name,
  quote_id: file.quote_id,
  client: file.client,
  total_price: price_edit ? finances(state, entry.id).contract : null,
  price_edit,
});

/** How far an active project is; without a plan it has nothing to be compared with. */
function standing(
  state: State,
  { lang, say, figure, percent, date }: Speech,
  id: number,
): Pick<ProjectListRow, 'scope' | 'qty' | 'prog' | 'end' | 'chip'> {
  const steel = state.steel(id);
  const scope = textIn(lang, `kur.scope.${steel.scope}`);
  const { pct, plan, end, slip, forecast } = progressOf(state, id);
  const hasParts = steel.positions.length > 0;
  const tonnes = sum(steel.positions, part => part.weight_total_kg) / 1000;
  const assemblies = figure(steel.groups.length);
  const isLate = slip > 0;
  const qty = [
    `${figure(tonnes, 1)} t`,
    say(`${assemblies} montaj grubu`, `Baugruppen: ${assemblies}`, `Assemblies: ${assemblies}`),
  ];
  if (plan === null) {
    const prog = hasParts ? { pct, plan, behind: false, txt: percent(pct) } : null;
    return { scope, qty: hasParts ? qty : [], prog, chip: null };
  }
  return {
    scope,
    qty,
    prog: {
      pct,
      plan,
      behind: isLate,
      txt: percent(pct),
      plan_txt: `Plan ${percent(plan)}`,
    },
    end: {
      plan: `${say('Bitiş', 'Ende', 'End')} ${date(end)}`,
      fc: `${say('Tahmin', 'Prognose', 'Forecast')} ${date(forecast)}`,
      bad: isLate,
    },
    chip: isLate
      ? [
          slip > 14 ? 'bad' : 'soon',
          say(`${slip} gün gecikme`, `${germanDays(slip)} Verzug`, `${englishDays(slip)} late`),
        ]
      : ['done', say('Plana uygun', 'Im Plan', 'On plan')],
  };
}

function serial(state: State, user: Account, { say }: Speech): ProjectListData['serial'] {
  return {
    L: {
      tab: say('Seri üretim', 'Serienfertigung', 'Series'),
      lead: say(
        'Stok için üretilen ürünler; projeye bağlı değildir.',
        'Produkte, die auf Lager gefertigt werden, ohne Projekt.',
        'Products made for stock, without a project.',
      ),
      open: say('Yeni seri', 'Neue Serie', 'New series'),
      empty: say('Seri üretim yok.', 'Keine Serien.', 'No series.'),
      closed: say('Kapandı', 'Geschlossen', 'Closed'),
      active: say('Üretimde', 'In Fertigung', 'In production'),
    },
    rows: allSeries(state).map(series => ({
      id: series.id,
      no: series.number,
      name: series.name,
      closed: series.status === 'closed',
      loc: say(...workshopOf(series).name),
      href: `/seri_uretim.php?id=${series.id}`,
    })),
    can_open: mayOpen(user),
  };
}
