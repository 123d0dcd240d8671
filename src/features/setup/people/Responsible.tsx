import { StyleSheet, View } from 'react-native';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { History } from '@/kit/History';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { usePageSheet, useSheet } from '@/kit/useSheet';
import { AccountSheet, type NewAccount } from '@/shared/forms/AccountSheet';
import { TrText } from '@/ui/TrText';
import { setupCompany } from '../base/companies';
import type { SetupHost } from '../base/host';
import type { SetupResponsible } from '../base/records';
import { CompanySheet } from './CompanySheet';
import { PersonSheet, type Post } from './PersonSheet';
import { linesOf, rateKeys, rateLabel, rateOf, SETUP_ROLES } from './rules';

/** Which companies do the project, what they cost, and who answers for what. */
export function Responsible(host: SetupHost) {
  const setup = host.data;
  const { perm, project, rates, resp, resp_log } = setup;
  const [companies, editCompanies, closeCompanies] = usePageSheet(`companies ${host.pid}`);
  const [post, fill, closePost] = usePageSheet<Post>(`post ${host.pid}`);
  const [account, showAccount, closeAccount] = useSheet<NewAccount>();
  const mayEdit = perm.setup === 'w';
  const { scope, owner, fab_sites, mont } = project;

  async function remove(person: SetupResponsible) {
    if (!(await confirm(wt('kur.resp.del_q', { n: person.name }), '', wt('common.delete'), true))) return;
    await decide({
      shown: setup,
      look: host.look,
      find: ({ resp }) => resp.find(({ id }) => id === person.id),
      wanted: null,
      send: () => host.send('resp_del', { id: person.id }),
    });
  }

  return (
    <View style={styles.section}>
      <View style={styles.part}>
        <TrText accessibilityRole="header" style={WT.h3}>
          {wt('kur.co.title')}
        </TrText>
        <TrText style={WT.bodyB}>{wt(`kur.scope.${scope}`)}</TrText>
        <TrText style={WT.body}>{wt('kur.co.owner_s', { c: setupCompany(owner) })}</TrText>
        {scope !== 'site' && (
          <TrText style={WT.body}>{wt('kur.co.fab_s', { c: fab_sites.map(setupCompany).join(', ') })}</TrText>
        )}
        {scope !== 'shop' && <TrText style={WT.body}>{wt('kur.co.mont_s', { c: setupCompany(mont) })}</TrText>}
        {perm.fin && (
          <View>
            <TrText style={WT.bodyB}>{wt('kur.co.rates')}</TrText>
            {rateKeys(project).map(key => {
              const rate = rateOf(rates[key]);
              const text = rate === null ? wt('kur.not_set') : money(rate);
              return <FactLine key={key} label={rateLabel(key)} value={text} />;
            })}
          </View>
        )}
        {mayEdit && <Button icon="edit" title={wt('kur.edit')} onPress={() => editCompanies({})} />}
      </View>
      <View style={styles.part}>
        <TrText accessibilityRole="header" style={WT.h3}>
          {wt('kur.resp.who')}
        </TrText>
        <TrText style={WT.note}>{wt('kur.resp.who_h')}</TrText>
      </View>
      {SETUP_ROLES.map(({ code, areas }) => {
        const peopleIn = (area: string) => resp.filter(each => each.role === code && each.area === area);
        const note = noteOf(code, areas.map(peopleIn));
        return (
          <View key={code} style={styles.role}>
            <TrText style={WT.bodyB}>{wt(`kur.role.${code}`)}</TrText>
            {!!note && areas.length > 1 && <TrText style={WT.note}>{note}</TrText>}
            {areas.map(area => (
              <View key={area} style={styles.area}>
                <Row style={styles.head}>
                  <TrText style={[WT.note, styles.grow]}>{area === 'all' ? note : wt(`kur.area.${area}`)}</TrText>
                  {mayEdit && (
                    <Button
                      sm
                      icon="plus"
                      title={wt('kur.resp.add')}
                      a11y={`${wt('kur.resp.add')}: ${dotted(wt(`kur.role.${code}`), area !== 'all' && wt(`kur.area.${area}`))}`}
                      onPress={() => fill({ role: code, area })}
                    />
                  )}
                </Row>
                {!peopleIn(area).length && <TrText style={WT.note}>{wt('kur.resp.none')}</TrText>}
                {peopleIn(area).map(person => (
                  <Row key={person.id} style={styles.head}>
                    <View style={styles.grow}>
                      <TrText style={WT.body}>{person.name}</TrText>
                      <TrText style={WT.note}>
                        {dotted(setupCompany(person.company), !person.active && wt('kur.inactive'))}
                      </TrText>
                    </View>
                    {mayEdit && (
                      <Button
                        sm
                        icon="x"
                        a11y={wt('kur.resp.remove', { n: person.name })}
                        onPress={() => remove(person)}
                      />
                    )}
                  </Row>
                ))}
              </View>
            ))}
          </View>
        );
      })}
      <TrText style={WT.note}>{mayEdit ? wt('kur.resp.hint') : `${wt('kur.resp.hint')} ${wt('kur.resp.ro')}`}</TrText>
      <View style={styles.part}>
        <TrText accessibilityRole="header" style={WT.h3}>
          {wt('kur.resp.log')}
        </TrText>
        <TrText style={WT.note}>{wt('kur.resp.log_h')}</TrText>
        <History lines={linesOf(resp_log, 'resp')} first={5} empty={wt('kur.resp.log_none')} />
      </View>
      {companies && <CompanySheet {...host} onClose={closeCompanies} />}
      {post && <PersonSheet {...host} post={post} onCreated={showAccount} onClose={closePost} />}
      {account && <AccountSheet account={account} onClose={closeAccount} />}
    </View>
  );
}

/** Whether shop and site have the same people. */
function noteOf(code: string, [shop, site]: SetupResponsible[][]) {
  if (code === 'pm') return wt('kur.resp.pm_h');
  if (!site || !(shop?.length || site.length)) return '';
  const ids = (people: SetupResponsible[] = []) =>
    people
      .map(({ user_id }) => String(user_id))
      .sort()
      .join();
  return wt(ids(shop) === ids(site) ? 'kur.resp.same' : 'kur.resp.diff');
}

const styles = StyleSheet.create({
  section: { gap: 16 },
  part: { gap: 6 },
  role: { gap: 6, paddingTop: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
  area: { gap: 4 },
  head: { flexWrap: 'nowrap' },
  grow: { flex: 1 },
});
