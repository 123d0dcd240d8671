/*
 * Lists the responsible people role by role, followed by the log of setup changes. Adding goes
 * through a sheet that remembers its role; removing, and handing the workshop role back to its
 * place, each ask first and then go through asSeen with a reading of the state that the deed
 * depends on. None of them alters the lists here: what is drawn comes from the setup passed in.
 */
import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { confirm } from '@/core/dialogs';
import { isOff } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { History } from '@/kit/History';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import type { RespRole, SeriesSetup } from '../base/records';
import { AddPerson, isResponsible } from './AddPerson';

/**
 * The order of the sections on the page. Each role is also the last part of its dictionary keys,
 * so a new one needs texts under resp and resp_h.
 */
const ROLES: RespRole[] = ['shop', 'pm', 'ka'];

/**
 * One entry of the lists that resp keeps by role.
 */
type Responsible = SeriesSetup['resp'][string][number];

type Props = { host: SeriesHost; setup: SeriesSetup; canWrite: boolean };

/** Who answers for a series, and what was changed in its setup. */
export function People({ host, setup, canWrite }: Props) {
  const { data: boot, look, send, tell } = host;
  // The key has to stay the same as the one Setup gives to useTabOfSheet, which brings the user to
  // this tab for the sheet. The sheet's value carries the role, as one sheet serves all three
  // sections.
  const [adding, add, close] = usePageSheet<{ role: RespRole }>(`series people ${host.sid}`);

  async function remove(role: RespRole, { user_id, name }: Responsible) {
    const title = wt('p5.ser.resp_remove', { n: name });
    const question = wt('p5.ser.resp_remove_q', { n: name, r: wt(`p5.ser.resp.${role}`) });
    // Without a yes nothing is sent and no message appears.
    if (!(await confirm(title, question, wt('common.delete'), true))) return;
    await asSeen({
      shown: boot,
      look,
      // Looks at this one person in this one role, so other edits to the series make no difference
      // to the result.
      read: now => ({ isThere: isResponsible(now, role, user_id) }),
      wanted: { isThere: false },
      send: () => send('resp_del', { role, user_id }),
    });
    // Comes after the await, so it isn't told if asSeen rejects.
    tell(wt('p5.ser.resp_removed'));
  }

  return (
    <>
      {ROLES.map(role => {
        // A role may have no list at all; it is then treated like an empty one and gets the text
        // for nobody.
        const people = setup.resp[role] ?? [];
        return (
          <View key={role} style={styles.role}>
            <Row style={styles.head}>
              <TrText accessibilityRole="header" style={WT.bodyB}>
                {wt(`p5.ser.resp.${role}`)}
              </TrText>
              {canWrite && <Button sm icon="plus" title={wt('p5.ser.resp_add')} onPress={() => add({ role })} />}
            </Row>
            <TrText style={WT.note}>{wt(`p5.ser.resp_h.${role}`)}</TrText>
            <Row>
              {people.map(person => (
                <Chip
                  key={person.user_id}
                  person={person}
                  onRemove={canWrite ? () => remove(role, person) : undefined}
                />
              ))}
              {!people.length && <TrText style={WT.text}>{wt('p5.ser.resp_none')}</TrText>}
            </Row>
            {role === 'shop' && <ByPlace {...{ host, setup, canWrite }} />}
          </View>
        );
      })}
      <View>
        <TrText accessibilityRole="header" style={WT.bodyB}>
          {wt('p5.ser.su.log')}
        </TrText>
        <History
          lines={setup.log.map(({ text, by, at }) => ({ what: text, who: by, when: at }))}
          empty={wt('p5.ser.su.log_none')}
          first={8}
        />
      </View>
      {adding && <AddPerson {...{ host, setup }} role={adding.role} onClose={close} />}
    </>
  );
}

/** Whether those of the workshop follow its place. */
function ByPlace({ host, setup, canWrite }: Props) {
  const { data: boot, look, send } = host;
  // Goes into both the question and the line below, so they name the same place.
  const place = { l: boot.sp.location_name };

  async function follow() {
    const title = wt('p5.ser.resp_auto_btn');
    // The question's title is also the label of its confirming button.
    if (!(await confirm(title, wt('p5.ser.resp_auto_q', place), title))) return;
    await asSeen({
      shown: boot,
      look,
      // Only isByHand is wanted to change. The place is read too because the question names it,
      // and the people because going back to automatic can replace them. The place is compared by
      // its code, not by the name that is shown.
      read: ({ sp, setup }) => ({
        isByHand: !!setup?.shop_manual,
        place: sp.location,
        people: setup?.resp.shop?.map(({ user_id }) => user_id),
      }),
      wanted: { isByHand: false },
      send: () => send('resp_auto', {}),
    });
  }

  // The button appears only while the people are chosen by hand, as otherwise there is nothing to
  // go back from.
  return (
    <Row>
      <TrText style={WT.note}>{wt(setup.shop_manual ? 'p5.ser.resp_manual' : 'p5.ser.resp_auto_on', place)}</TrText>
      {!!setup.shop_manual && canWrite && <Button sm title={wt('p5.ser.resp_auto_btn')} onPress={follow} />}
    </Row>
  );
}

/**
 * The missing onRemove is what makes a chip read-only.
 */
function Chip({ person, onRemove }: { person: Responsible; onRemove?: () => unknown }) {
  const { name, company, active } = person;
  // With no company and an active person nothing is left to join, and the second line is dropped.
  const sub = dotted(company, isOff(active) && wt('p5.ser.inactive'));
  return (
    <View style={styles.chip}>
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>{name}</TrText>
        {!!sub && <TrText style={WT.note}>{sub}</TrText>}
      </View>
      {onRemove && <Button kind="ghost" icon="x" a11y={wt('p5.ser.resp_remove', { n: name })} onPress={onRemove} />}
    </View>
  );
}

/**
 * The chip may be as wide as its row and its texts may shrink, so a long name wraps instead of
 * pushing the remove button out. minHeight keeps a chip with a single line at least 40 high.
 */
const styles = StyleSheet.create({
  head: { justifyContent: 'space-between' },
  role: { gap: 8, paddingBottom: 14, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  chip: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingLeft: 12,
    paddingVertical: 4,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
  },
  texts: { flexShrink: 1, minHeight: 40, justifyContent: 'center', paddingRight: 12 },
});
