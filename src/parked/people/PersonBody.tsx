import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { fmtD } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Link } from '@/kit/Link';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { MailLink, PhoneLink } from '@/shared/rich/ContactLinks';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { Absences } from './Absences';
import { Certificates } from './Certificates';
import type { PeopleHost } from './host';
import type { PeoplePerson } from './records';
import { applyText, nameIn, personIn } from './rules';

type Props = { host: PeopleHost; person: PeoplePerson };

/** All about somebody, and what can be done with him. */
export function PersonBody({ host, person }: Props) {
  const { data: list, look, send, tell, show, open } = host;
  const { id, full_name, phone, email, active, user_id, employer, birth_date, note, apply_missing, projects } = person;

  /** Another page would open under the sheet. */
  function go(href: string) {
    show(0);
    openHref(href);
  }

  async function remove() {
    if (!(await confirm(wt('people.del'), wt('people.del_q', { n: full_name }), wt('people.del'), true))) return;
    await asSeen({
      shown: list,
      look,
      // With his certificates: they go with him.
      read: now => ({ person: personIn(now, id) }),
      wanted: { person: undefined },
      send: () => send('person_delete', { id }),
    });
    tell(wt('people.deleted'));
  }

  const company = employer === 'tavik_de' ? employer : 'tavik_tr';
  const account = `/users.php?person=${id}&name=${encodeURIComponent(full_name)}&company=${company}`;
  return (
    <>
      {list.can_write && (
        <Row>
          <Button icon="gear" title={wt('common.edit')} onPress={() => open({ sheet: 'edit' })} />
          {!!active && <Button title={wt('people.leave')} onPress={() => open({ sheet: 'leave' })} />}
          <Button kind="ghost" icon="trash" title={wt('people.del')} onPress={remove} />
        </Row>
      )}
      {!active && <Tag tone="mut" text={wt('people.inactive')} />}
      <FactList>
        <Fact half label={wt('people.phone')}>
          {phone ? <PhoneLink phone={phone} /> : undefined}
        </Fact>
        <Fact half label={wt('people.email')}>
          {email ? <MailLink email={email} /> : undefined}
        </Fact>
        {user_id || !list.is_admin ? (
          <Fact label={wt('people.account')} value={wt(user_id ? 'people.account_yes' : 'people.account_no')} />
        ) : (
          <Fact label={wt('people.account')}>
            <Link onPress={() => go(account)}>{wt('people.account_open')}</Link>
          </Fact>
        )}
        {birth_date !== undefined && (
          <>
            <Fact half label={wt('people.birth_date')} value={dotted(fmtD(birth_date), person.birth_place)} />
            <Fact half label={wt('people.passport')} value={person.passport_no} />
          </>
        )}
        {!!note && <Fact label={wt('common.note')} value={note} />}
        {apply_missing.length > 0 && <Fact isBad label={wt('people.apply')} value={applyText(apply_missing)} />}
      </FactList>
      <Certificates
        person={id}
        certs={person.certs}
        nameOf={code => nameIn(list.cert_types, code)}
        onEdit={list.can_write ? code => open({ sheet: 'certificate', code }) : undefined}
        onLeave={() => show(0)}
      />
      {list.can_write && (
        <Button icon="plus" title={wt('people.cert_add')} onPress={() => open({ sheet: 'certificate' })} />
      )}
      <View style={styles.lines}>
        <TrText accessibilityRole="header" style={WT.h3}>
          {wt('people.projects')}
        </TrText>
        {projects.map(({ id: pid, number, name, area }) => (
          <Row key={pid}>
            <Link onPress={() => go(`/project_team.php?pid=${pid}`)}>{dotted(number, name)}</Link>
            {!!area && <Tag text={wt(`common.${area}`)} />}
          </Row>
        ))}
        {!projects.length && <TrText style={WT.note}>{wt('people.no_projects')}</TrText>}
      </View>
      <Absences person={id} onAdd={() => open({ sheet: 'absence' })} />
    </>
  );
}

const styles = StyleSheet.create({ lines: { gap: 8 } });
