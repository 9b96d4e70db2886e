/*
 * Starts the mass mailer as soon as this module is loaded.
 */
import { startMassMailer } from './main.js';

startMassMailer();
