import { StyleSheet } from 'react-native';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { SearchBox } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { CompanyChips } from './CompanyChips';
import type { Open } from './OpenSheet';
import type { UserRecord } from './records';
import type { UserAdmin } from './requests';
import { byGroup, companiesWithUsers, type sorted } from './rules';
import { UserCard } from './UserCard';

type Props = {
  admin: UserAdmin;
  users: ReturnType<typeof sorted>;
  /** Only those whose role should be replaced. */
  isOldOnly: boolean;
  onShowAll: () => void;
  /** The chosen one, as long as somebody works for it. */
  company: string;
  onCompany: (code: string) => void;
  /** As typed. */
  search: string;
  onSearch: (search: string) => void;
  onOpen: (sheet: Open) => void;
};

/** The accounts in use: those of a company, or all that are found. */
export function UserList(props: Props) {
  const { admin, users, isOldOnly, onShowAll, company, onCompany, search, onSearch, onOpen } = props;
  const { data } = admin;
  const { active, old, texts } = users;
  const wanted = foldTr(search.trim());
  const companies = companiesWithUsers(data, active);
  const chosen = companies.some(({ code }) => code === company) ? company : (companies[0]?.code ?? 'tavik_tr');

  const card = (user: UserRecord) => (
    <UserCard key={user.id} data={data} user={user} onPress={() => onOpen({ sheet: 'edit', user })} />
  );

  if (isOldOnly) {
    return (
      <>
        <TrText style={WT.text}>{wt('usr.legacy_show', { n: old.length })}</TrText>
        <Row>
          <Button sm title={wt('usr.show_all')} onPress={onShowAll} />
        </Row>
        <Panel flush>{old.map(card)}</Panel>
      </>
    );
  }

  const shown = active.filter(user => (wanted ? texts.get(user.id)?.includes(wanted) : user.company === chosen));
  const rows = byGroup(shown).flatMap(({ group, users }) => [{ group, count: users.length }, ...users]);
  return (
    <>
      <SearchBox placeholder={wt('usr.search')} value={search} onChangeText={onSearch} />
      {wanted ? (
        <TrText style={WT.note}>{wt('usr.search_all')}</TrText>
      ) : (
        <CompanyChips {...{ data, companies, active, chosen }} onChoose={onCompany} />
      )}
      <Panel flush>
        <LongRows
          rows={rows}
          draw={row =>
            'count' in row ? (
              <TrText key={row.group} accessibilityRole="header" style={[WT.h3, styles.group]}>
                {`${wt(`usr.g_${row.group}`)} ${wt('usr.n_people', { n: row.count })}`}
              </TrText>
            ) : (
              card(row)
            )
          }
        />
        {!rows.length && <EmptyList none={wt('usr.none_co')} noMatch={null} done={null} />}
      </Panel>
    </>
  );
}

const styles = StyleSheet.create({ group: { paddingHorizontal: 16, paddingVertical: 3, backgroundColor: W.quiet } });
