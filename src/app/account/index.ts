// Login, registration and password recovery. What other areas may use of it.
export { CaptchaService } from './captcha/captcha-service';
export { type AuthCodeCenter, AuthCodeType, CodeCenterService, type CodeSent } from './code-center-service';
export { openLoginPopup } from './login-popup/open-login-popup';
export { type LoginResult, LoginRegisterService } from './login-register-service';
export { memValidate, pwdValidate } from './user-validate';
