import { today } from '../../days';
import { isOpen } from '../../ncr/ncrs';
import { linksOf } from '../../setup/portalLinks';
import type { State } from '../../state';
import { openChecks } from '../open';
import { certificates } from './certificates';
import type { Facts } from './facts';

/** What is to be settled before the customer gets the dossier. */
export function warningsOf(state: State, facts: Facts, isWhole = true): string[] {
  const { pid, say, meta, reports, checks, welders, steel } = facts;
  const ncr = reports.filter(isOpen).length;
  const insp = (isWhole ? openChecks(state, pid) : checks.filter(({ status }) => status === 'open')).length;
  const papers = certificates(facts).filter(({ heat }) => !heat).length;
  const warnings: [unknown, string][] = [
    [
      !meta.qd_exc,
      say('Uygulama sınıfı girilmedi.', 'Die Ausführungsklasse fehlt.', 'The execution class is missing.'),
    ],
    [
      !meta.qd_dop,
      say(
        'Performans beyanı girilmedi.',
        'Die Leistungserklärung fehlt.',
        'The declaration of performance is missing.',
      ),
    ],
    [ncr, say(`Açık uygunsuzluk: ${ncr}`, `Offene Abweichungen: ${ncr}`, `Open non-conformances: ${ncr}`)],
    [insp, say(`Açık denetim: ${insp}`, `Offene Prüfungen: ${insp}`, `Open inspections: ${insp}`)],
    [
      papers,
      say(
        `Sertifikası olmayan malzeme: ${papers}`,
        `Erzeugnisse ohne Werkstoffzeugnis: ${papers}`,
        `Products without a material certificate: ${papers}`,
      ),
    ],
    ...welders
      .filter(({ certs }) => !certs.some(({ valid_until }) => (valid_until ?? '') >= today()))
      .map(({ name }): [unknown, string] => [
        true,
        say(`Kaynakçı belgesi yok: ${name}`, `Schweißerprüfung fehlt: ${name}`, `No welder qualification: ${name}`),
      ]),
    [
      !linksOf(steel).some(link => link.state === 'active'),
      say(
        'Müşterinin portal bağlantısı yok: dosyayı göremez.',
        'Der Kunde hat keinen Zugang zum Portal: Er bekommt die Dokumentation nicht zu sehen.',
        'The client has no portal link and won’t see the dossier.',
      ),
    ],
  ];
  return warnings.flatMap(([isSo, text]) => (isSo ? text : []));
}
