/*
 * Hands the personal flows to the shared tests of submissions.
 */
import { personalFlows } from '../flows'
import { testFlows } from '../submitting'

testFlows(personalFlows)
